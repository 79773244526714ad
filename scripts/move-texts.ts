import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { format, resolveConfig } from 'prettier'
import { readSources } from './sources.ts'
import { homeOf } from './text-homes.ts'
import { usersOf } from './text-uses.ts'
import { type Entry, sourceFolder, textFiles } from './texts.ts'

/** Puts each text where it belongs: as near to those who show it as all of them may reach. One that nobody shows stays. */
const before = new Map(
  textFiles().map(file => [
    relative(sourceFolder, dirname(file)),
    JSON.parse(readFileSync(file, 'utf8')) as Record<string, Entry>,
  ]),
)

const users = usersOf(readSources(sourceFolder))
const moves = [...before].flatMap(([folder, texts]) =>
  Object.entries(texts).map(([key, entry]) => {
    const shownBy = users.get(key)
    return { key, entry, folder, home: shownBy ? homeOf(shownBy, [...before.keys()]) : folder }
  }),
)

// What stays keeps its place among its neighbours; what comes stands behind them.
const after = new Map<string, Record<string, Entry>>()
for (const { key, entry, home } of [
  ...moves.filter(({ folder, home }) => home === folder),
  ...moves.filter(({ folder, home }) => home !== folder),
]) {
  const texts = after.get(home) ?? {}
  if (texts[key] && JSON.stringify(texts[key]) !== JSON.stringify(entry)) throw new Error(`${key} has two texts`)
  texts[key] = entry
  after.set(home, texts)
}

for (const folder of new Set([...before.keys(), ...after.keys()])) {
  const file = join(sourceFolder, folder, 'texts.json')
  const texts = after.get(folder)
  if (!texts) rmSync(file)
  else if (JSON.stringify(texts) !== JSON.stringify(before.get(folder)))
    writeFileSync(file, await format(JSON.stringify(texts), { ...(await resolveConfig(file)), parser: 'json' }))
}
