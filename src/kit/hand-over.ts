import { signedIn } from '@/host/signed-in'
import { sessionEnd } from '@/store/session-life'

/** Records that pages hand each other to act on. Features add their own by declaring a member. */
export interface HandedRecords {
  withdrawQxParams: Record<string, unknown>
  withdrawQxUserSetPassword: unknown
  /** What a main tab begins with when it shows next; see `tab-jumps.ts`. */
  bankJumpParams: { type: 'pay' | 'addAccount' | 'cancelAccount' | 'open' }
  stockJumpParams: { type: 'US' | 'HK' | 'transfer' }
  currencyExchangeJumpParams: { type: 'menuList' }
}

type Key = keyof HandedRecords

/** In memory alone: nothing of it outlives the app or reaches another user. */
const handed = new Map<Key, { record: HandedRecords[Key]; uid: unknown; taken: boolean }>()

function find<Name extends Key>(key: Name) {
  const entry = handed.get(key)
  return entry && entry.uid === signedIn.uid ? (entry as { record: HandedRecords[Name]; taken: boolean }) : undefined
}

/** What the user goes on typing does not change what was handed over. */
const copyOf = <Record>(record: Record): Record => JSON.parse(JSON.stringify(record)) as Record

const forgetAll = (): void => handed.clear()

export const handOver = {
  put<Name extends Key>(key: Name, record: HandedRecords[Name]): void {
    handed.set(key, { record: copyOf(record), uid: signedIn.uid, taken: false })
  },
  /** Gives the record once, for acting on it. */
  take<Name extends Key>(key: Name): HandedRecords[Name] | undefined {
    const entry = find(key)
    if (!entry || entry.taken) return undefined
    entry.taken = true
    return entry.record
  },
  /** Gives the record for display, also after it was taken. */
  peek: <Name extends Key>(key: Name): HandedRecords[Name] | undefined => find(key)?.record,
  remove: (key: Key): void => void handed.delete(key),
  /** For links from outside: a page opened by one finds no draft. */
  invalidate: forgetAll,
}

sessionEnd.add(forgetAll)
