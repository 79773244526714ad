import type { LetterGroup } from '@/ui/lists/LetterList.vue'
import type { BookPayee } from './entries'

const other = '#'
export const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ', other]

/** Each initial with its first character, as Chinese is sorted by its sounds. None begins with I, U or V. */
const initials = 'A阿B八C嚓D哒E妸F发G旮H哈J讥K咔L垃M痳N拏O噢P妑Q七R呥S扨T它W穵X夕Y丫Z帀'.match(/../gu) ?? []
const bySound = new Intl.Collator('zh-CN-u-co-pinyin')

/** The letter under which a name is found. */
export function letterOf(name: string): string {
  const [first = ''] = name
  if (/[a-z]/i.test(first)) return first.toUpperCase()
  if (!/\p{Script=Han}/u.test(first)) return other
  const initial = initials.findLast(([, start = '']) => bySound.compare(start, first) <= 0)
  return initial?.charAt(0) ?? other
}

/** Payees under the letters of their names, in the order of the book. */
export const groupPayees = (payees: BookPayee[]): LetterGroup<BookPayee>[] =>
  letters
    .map(mark => ({ mark, title: mark, rows: payees.filter(({ name }) => letterOf(name) === mark) }))
    .filter(({ rows }) => rows.length > 0)
