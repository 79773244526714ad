export interface Names {
  givenName: string
  middleName: string
  surname: string
}

/** Names are written as on the document: Christopher, O'Brien, José, 买买提·吐尔逊. */
export const isName = (text: string): boolean => /^(?=.*\p{L})[\p{L}\p{M} .'’·-]{1,50}$/u.test(text)

const isChinese = (text: string) => /\p{Script=Han}/u.test(text)

/** The whole name in the order of the document. */
export function composeName({ givenName, middleName, surname }: Names, countryCode: string): string {
  if (countryCode === 'CN' && isChinese(surname + givenName)) return surname + givenName
  return [givenName, middleName, surname].filter(Boolean).join(' ')
}

/** A Chinese name as it was read from a card; the parts are joined again before they are sent. */
export function splitName(name: string): Pick<Names, 'surname' | 'givenName'> {
  const [surname = '', ...rest] = name
  return { surname, givenName: rest.join('') }
}
