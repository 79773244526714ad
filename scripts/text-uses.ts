/** A whole key in quotes. Keys that depend on something stand written out in a record, so nothing has to be guessed. */
const quoted = /'([^\s'"`<>{}()]+)'/g
const keyForm = /^[A-Za-z]\w*(\.[\w-]+)+$/
const fileForm = /\.(ts|vue|html|css|json|svg|png|jpg)$/
/** Where a text is asked for by a key that is put together. */
const builtKey = /(?:\bt|\$t|\btexts)\(\s*`[^`]*\$\{[^`]*`/g

export const wordsIn = (code: string): string[] => [...code.matchAll(quoted)].map(([, word]) => word!)

/** By each word in quotes, the files in which it stands. */
export function usersOf(sources: { name: string; code: string }[]): Map<string, string[]> {
  const users = new Map<string, string[]>()
  for (const { name, code } of sources)
    for (const word of new Set(wordsIn(code))) users.set(word, [...(users.get(word) ?? []), name])
  return users
}

/** Keys that the code names and that have no text, and places that put one together. */
export function textFaults(code: string, keys: Set<string>): string[] {
  const namespaces = new Set([...keys].filter(key => key.includes('.')).map(key => key.split('.')[0]))
  const isKey = (word: string) => keyForm.test(word) && !fileForm.test(word) && namespaces.has(word.split('.')[0])
  const missing = wordsIn(code).filter(word => isKey(word) && !keys.has(word))
  const built = [...code.matchAll(builtKey)].map(([place]) => place)
  return [...missing.map(key => `no text for ${key}`), ...built.map(place => `${place}...: write the keys out`)]
}
