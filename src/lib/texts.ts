/** someone@example.com gives som***@example.com; a name too short to hide stays. */
export function maskEmail(email: unknown): string {
  if (typeof email !== 'string') return ''
  const [name = '', domain = ''] = email.split('@')
  return name.length <= 3 || domain === '' ? email : `${name.slice(0, 3)}***@${domain}`
}

export function desensitizeMobile(phone: string): string {
  if (typeof phone === 'string' && phone.length >= 7) return `${phone.slice(0, 4)}***${phone.slice(-3)}`
  console.error('This phone number is too short to be masked.')
  return phone
}

/**
 * Pasted text brings characters that nobody sees, such as a zero-width space: an address or a code would be another one
 * with them. Joiners stay where they belong to a script or a picture.
 */
export const removeInvisible = (text: string): string =>
  text.replace(/(?![\u200C\u200D])\p{Cf}|(?<![^ -~])[\u200C\u200D]/gu, '')

export const removeAllSpaces = (text: string | null | undefined): string => text?.replace(/\s/g, '') ?? ''

export const validateEmail = (text: string | null | undefined): boolean =>
  /^[a-z\d._%+'-]+@[a-z\d.-]+\.[a-z]{2,}$/i.test(text?.trim() ?? '')

/** A long address as people compare it: TQn9Zr7vK1…Vd84fLp2 */
export const shortenAddress = (address: string): string =>
  address.length > 20 ? `${address.slice(0, 10)}…${address.slice(-8)}` : address

/** Long numbers as they stand on cards and papers, to be compared: 4111 1111 1111 1111 */
export const inGroups = (number: string): string => number.replace(/(.{4})(?=.)/g, '$1 ')

/** 123-45-6789 gives ***-**-6789: the last four characters stay, separators aside. */
export const maskNumber = (number: string): string =>
  number.replace(/[\p{L}\p{N}](?=(?:[^\p{L}\p{N}]*[\p{L}\p{N}]){4})/gu, '*')
