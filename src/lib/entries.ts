import { readDestination } from './payment-codes'
import { removeInvisible } from './texts'

/**
 * What a field asks for.
 * - `text`: words in any language, with their lines
 * - `exact`: where every character counts, such as a memo or a user name
 * - `bank`: names and places in the letters and marks of banks
 * - `letters`: the same where the bank takes letters, digits and blanks only
 * - `reference`: IBAN, BIC and other numbers with letters, without gaps
 * - `address`: on a blockchain
 * - `secret`: a password, which nobody touches
 */
export type EntryKind =
  'text' | 'exact' | 'bank' | 'letters' | 'email' | 'phone' | 'digits' | 'reference' | 'postCode' | 'address' | 'secret'

/** Signs of Chinese and Arabic keyboards as ours: "５", "，", "。", "٥". */
export const inOurSigns = (text: string): string =>
  text
    .replace(/[０-９．，]/g, sign => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))
    .replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16))
    .replace(/[。｡٫]/g, '.')
    .replaceAll('￥', '¥')

/** Phones type the typographer's apostrophe, quotation marks and dashes. */
const inPlainMarks = (text: string) =>
  inOurSigns(text.replace(/[‘’‛ʼ´`]/g, "'").replace(/[“”„]/g, '"'))
    .normalize('NFKC')
    .replace(/[‐-―−]/g, '-')

const withoutGaps = (text: string) => text.replace(/\s/g, '')
const onOneLine = (text: string) => text.replace(/\s+/g, ' ').trim()

/** What banks print in front of a number. */
const numberLabel = /^(?:.*:|(?:(?:IBAN|BIC|SWIFT|SORT|ROUTING|ACCOUNT|CODE|NUMBER)\b[\s/.-]*(?:NO\b[\s.]*)?)+)/i

/** The longest number counts: a message with a code also says for how long that is good. */
const longestNumber = (text: string) =>
  (text.replace(/(?<=\d)[\s-]+(?=\d)/g, '').match(/\d+/g) ?? []).reduce(
    (longest, number) => (number.length > longest.length ? number : longest),
    '',
  )

/** The address in "Lin <lin@example.com>" or "E-mail: lin@example.com". */
const namedEmail = (text: string) => (/[:<]/.test(text) ? /[^\s:<>]+@[^\s:<>?,;]+/.exec(text)?.[0] : undefined)

const ways: Record<EntryKind, (typed: string) => string> = {
  text: typed => removeInvisible(typed).trim(),
  exact: typed => removeInvisible(typed).trim(),
  bank: typed => onOneLine(inPlainMarks(removeInvisible(typed))),
  letters: typed =>
    onOneLine(
      inPlainMarks(removeInvisible(typed))
        .replaceAll("'", '')
        .replace(/[.,/-]/g, ' '),
    ),
  email(typed) {
    const text = inPlainMarks(removeInvisible(typed))
    return namedEmail(text) ?? withoutGaps(text)
  },
  phone: typed =>
    inPlainMarks(removeInvisible(typed))
      .replace(/^[^\d+]*:/, '')
      // Dialled at home alone: +49 (0)30 123 456
      .replace('(0)', '')
      .replace(/[\s().-]/g, ''),
  digits: typed => longestNumber(inPlainMarks(removeInvisible(typed))),
  reference: typed => withoutGaps(inPlainMarks(removeInvisible(typed)).trim().replace(numberLabel, '')).toUpperCase(),
  postCode: typed => onOneLine(inPlainMarks(removeInvisible(typed))).toUpperCase(),
  address: typed => readDestination(typed).address,
  secret: typed => typed,
}

/** What somebody meant who typed, pasted or scanned this, or had the phone fill it in. It holds while one types, too. */
export const cleanEntry = (typed: string, kind: EntryKind = 'text'): string => ways[kind](typed)
