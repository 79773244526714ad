/*
 * Walks the static imports from `main.ts` and collects each source file once. Type imports,
 * packages and `import()` calls are passed over, since only relative and `@/` paths in statements
 * at the start of a line match.
 */
import { existsSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { sourceFolder } from './texts.ts'

const endings = ['', '.ts', '.vue', '/index.ts']

/** The source files that the app can't begin without: what `main.ts` reaches while nothing is loaded on demand. */
export function firstScreenFiles(): string[] {
  const found = new Set<string>()
  function follow(file: string): void {
    if (found.has(file)) return
    // Noted before its imports are followed, so files that import each other don't loop.
    found.add(file)
    const code = readFileSync(file, 'utf8').replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
    for (const [, what = '', target = ''] of code.matchAll(
      /^(?:import|export)\b([^'";]*?)['"]((?:@\/|\.)[^'"]+)['"]/gm,
    )) {
      if (/^\s+type\b/.test(what)) continue
      const path = target.startsWith('@/') ? join(sourceFolder, target.slice(2)) : join(dirname(file), target)
      // For `@/i18n` this tries `i18n.ts`, `i18n.vue` and `i18n/index.ts` in turn; the bare path
      // counts only if it has an ending itself.
      const next = endings.map(ending => path + ending).find(name => /\.(ts|vue)$/.test(name) && existsSync(name))
      if (next) follow(next)
    }
  }
  follow(join(sourceFolder, 'main.ts'))
  return [...found]
}
