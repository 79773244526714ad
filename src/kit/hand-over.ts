import { storage } from '@/host/storage'
import { sessionEnd } from '@/store/session-life'

/** Records that pages hand each other to act on, under their storage keys. Features add their own by declaring a member. */
export interface HandedRecords {
  targetAccount: Record<string, unknown>
  withdrawQxParams: Record<string, unknown>
  withdrawQxUserSetPassword: unknown
  receivingAccount: Record<string, unknown>
  transferOutInfo: Record<string, unknown>
  /** What a main tab begins with when it shows next; see `tab-jumps.ts`. */
  bankJumpParams: { type: 'pay' | 'addAccount' | 'cancelAccount' | 'open' }
  stockJumpParams: { type: 'US' | 'HK' | 'transfer' }
  currencyExchangeJumpParams: { type: 'menuList' }
}

type Key = keyof HandedRecords

/** These are written to the phone's storage too, without their secrets. */
const storedKeys: Key[] = [
  'withdraw',
  'targetAccount',
  'withdrawQxParams',
  'withdrawQxUserSetPassword',
  'receivingAccount',
  'transferOutInfo',
  'ZELVO_RECEIVE_DATA',
  'sellConfirmRfqParams',
]

/** What is not here was left by an earlier run or another user. */
const handed = new Map<Key, { record: HandedRecords[Key]; uid: unknown; taken: boolean }>()

function find<Name extends Key>(key: Name) {
  const entry = handed.get(key)
  return entry && entry.uid === storage.get('uid')
    ? (entry as { record: HandedRecords[Name]; taken: boolean })
    : undefined
}

/** What the user goes on typing does not change what was handed over. */
function copyOf<Record>(record: Record, without: string[] = []): Record {
  const text = JSON.stringify(record, (field, value: unknown) => (without.includes(field) ? undefined : value))
  return JSON.parse(text) as Record
}

function forgetAll(): void {
  storage.remove(...storedKeys)
  handed.clear()
}

export const handOver = {
  /** Secret fields stay in memory and are never written to the phone's storage. */
  put<Name extends Key>(key: Name, record: HandedRecords[Name], secretFields: string[] = []): void {
    handed.set(key, { record: copyOf(record), uid: storage.get('uid'), taken: false })
    if (storedKeys.includes(key)) storage.set(key, copyOf(record, secretFields))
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
  remove(key: Key): void {
    handed.delete(key)
    storage.remove(key)
  },
  /** For links from outside: a page opened by one finds no draft. */
  invalidate: forgetAll,
}

sessionEnd.add(forgetAll)
