import { readFileSync, writeFileSync } from 'node:fs'

export const scheme = 'zelvora'
export const appVersion = process.env.VITE_APP_VERSION ?? '1.0.0'

/** A sandbox in the developer's own network speaks plain http. */
export const isSandbox = process.env.VITE_API_ORIGIN?.startsWith('http:') ?? false

/** Changes a file that the phone's tools made. One that already holds the mark was changed by an earlier run. */
export function replaceIn(file: string, changes: [from: RegExp, to: string][], mark?: string): void {
  let text = readFileSync(file, 'utf8')
  if (mark && text.includes(mark)) return
  for (const [from, to] of changes) {
    if (text.search(from) < 0) throw new Error(`${file} has no ${from.source}`)
    text = text.replace(from, to)
  }
  writeFileSync(file, text)
}
