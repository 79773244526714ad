const names = [
  'title',
  'topDesc',
  'codeTitle',
  'codePlaceholder',
  'gettingCode',
  'codeSent',
  'waitReget',
  'input6Code',
  'submit',
] as const

/** The keys of the texts on an e-mail check. */
export type EmailCheckWords = Record<(typeof names)[number], string>

export const wordsOf = (family: string) =>
  Object.fromEntries(names.map(name => [name, `${family}.${name}`])) as EmailCheckWords
