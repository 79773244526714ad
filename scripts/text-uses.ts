/** A word in quotes, such as a text's key or a part of one. */
const quoted = /'([^\s'"`<>{}()]+)'/g
const keyForm = /^[A-Za-z]\w*(\.[\w-]+)+$/
const fileForm = /\.(ts|vue|html|css|json|svg|png|jpg)$/

const wordsIn = (code: string) => [...code.matchAll(quoted)].map(([, word]) => word!)

/** What stands around the variable parts of texts that are put together, such as "market." and ".title". */
function templatesIn(code: string): string[][] {
  return [...code.matchAll(/`((?:\$\{[^}`]*\}|[^`\s])+)`/g)]
    .map(([, text]) => text!.split(/\$\{[^}]*\}/))
    .filter(parts => parts.length > 1 && parts.join('') !== '')
}

/** Words that the code gives in the same place: in one list or type, to one function, or under one name. */
function groupsIn(code: string): string[][] {
  const lists = [...code.matchAll(/'[\w-]+'(?:\s*[,|]\s*'[\w-]+')+/g)].map(([list]) => wordsIn(list))
  const named = new Map<string, string[]>()
  for (const [, name, word] of code.matchAll(/(\w+)(?:\(|: )'([\w-]+)'/g)) {
    named.set(name!, [...(named.get(name!) ?? []), word!])
  }
  return [...lists, ...named.values()]
}

/** Keys that the code names and that have no text. */
export function missingKeys(code: string, keys: Set<string>): string[] {
  const namespaces = new Set([...keys].filter(key => key.includes('.')).map(key => key.split('.')[0]))
  const isKey = (word: string) => keyForm.test(word) && !fileForm.test(word) && namespaces.has(word.split('.')[0])
  // Where one word of a place makes a key, the others are to make keys as well.
  const built = templatesIn(code)
    .filter(parts => parts.length === 2 && parts[0]!.includes('.'))
    .flatMap(([before, after]) => groupsIn(code).map(words => words.map(word => `${before}${word}${after}`)))
    .filter(group => group.some(key => keys.has(key)))
  return [...wordsIn(code).filter(isKey), ...built.flat()].filter(key => !keys.has(key))
}

/** Tells whether a key can come up anywhere in the code, whole or put together from its parts. */
export function findUses(code: string): (key: string) => boolean {
  const words = new Set(wordsIn(code))
  const escape = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const templates = templatesIn(code).map(parts => new RegExp(`^${parts.map(escape).join('(.+)')}$`))
  const isSpoken = (text: string): boolean =>
    words.has(text) ||
    /^\d+$/.test(text) ||
    templates.some(template => template.exec(text)?.slice(1).every(isSpoken) ?? false)
  return isSpoken
}
