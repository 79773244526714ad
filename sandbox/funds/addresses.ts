/*
 * Keeps each user's book of withdrawal destinations, which are addresses on a chain or payees
 * among the users. Saving asks for a second factor, matches the sent rows with stored entries,
 * checks them all and only then writes. Searching filters the same list, gives the entries the
 * shape that the app reads and cuts out a page.
 */
import type { AddressBookEntry, SavedAddress, SavedPayee } from '../../src/features/funds/addresses/records.ts'
import type { DemoPeople } from '../demo.ts'
import { isSecondFactor, refuseUnchecked } from '../frame/checks.ts'
import { ok, pageOf, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { chainAddress } from './chain-addresses.ts'

const day = 24 * 60 * 60_000
const kinds = { chain: 2, payee: 3 } as const

type Fields = Partial<SavedAddress & SavedPayee>
type Kind = (typeof kinds)[keyof typeof kinds]

interface Entry {
  id: string
  type: Kind
  ctime: number
  fields: Fields
}

const addressBook = perUser((): Entry[] => [])

/**
 * A single object counts as a list of one, and rows that are no objects are dropped. Unreadable
 * text gives no rows, which the caller answers with 400.
 */
function readRows(text: unknown): (Fields & { idStr?: string | number })[] {
  try {
    const rows: unknown = JSON.parse(textOf(text))
    return (Array.isArray(rows) ? rows : [rows]).filter(row => typeof row === 'object' && row !== null)
  } catch {
    return []
  }
}

/**
 * Two entries with the same key are the same destination. The name is left out, so a renamed entry
 * is still recognised; `memo` and `tag` are interchangeable, and a token goes before a `frontUid`.
 */
const destinationOf = ({ address, network, symbol, memo, tag, token, frontUid }: Fields): string =>
  JSON.stringify([address, network, symbol, memo || tag, token || frontUid].map(textOf))

/**
 * One of the user's lists: `searchType` 3 means payees, and with a network the addresses of that. With a coin, 1 and 2 are
 * all that take it, the latest or the most used first.
 */
function isWanted({ type, fields }: Entry, wanted: { searchType?: unknown; symbol?: unknown; network?: unknown }) {
  const [kind, coin, network] = [Number(wanted.searchType), textOf(wanted.symbol), textOf(wanted.network)]
  // For `searchType` 3 with TRC20 and USDT this is false, so the next line wants type 2 instead of
  // 3, and network and coin are compared after it. For `searchType` 2 with a coin it holds, and
  // payees pass as well.
  const isWhole = kind === 1 || (kind === 2 && coin)
  if (!isWhole && type !== (network ? kinds.chain : kind)) return false
  return type === kinds.payee || ((!network || fields.network === network) && isFor(coin, fields))
}
/**
 * An entry marked general takes every coin; without a wanted coin all entries fit.
 */
const isFor = (coin: string, { general, symbol }: Fields): boolean => !coin || Boolean(general) || symbol === coin

export function operations(world: World): void {
  const { people } = world
  const userOf = ({ token, frontUid }: Fields): User | undefined =>
    people.byEmail(textOf(token)) ?? people.byFrontUid(textOf(frontUid))

  function show({ id, type, ctime, fields }: Entry): AddressBookEntry {
    if (type === kinds.payee) {
      // The picture is looked up at each showing and not stored, so a payee's new one appears at
      // once.
      return { id, type, ctime, withdrawInsideAccountDTO: { ...fields, userAvatar: userOf(fields)?.avatar ?? '' } }
    }
    const general = Boolean(fields.general)
    // The empty texts come before the fields, so they only fill in what the entry lacks.
    const address = { address: '', network: '', ...fields, general, isGeneral: general }
    return { id, type, ctime, withdrawCryptoDTO: address }
  }

  world.operation('addOrUpdateUserWithdrawAccount', call => {
    const { user, body, say } = call
    const unchecked = refuseUnchecked(world, call, isSecondFactor)
    if (unchecked) return unchecked
    // Whatever is not 2 counts as a payee.
    const type = Number(body.type) === kinds.chain ? kinds.chain : kinds.payee
    const entries = addressBook(user)
    // `idStr` is split off so that it never ends up among the stored fields.
    const changes = readRows(body.infoExtra).map(({ idStr, ...fields }) => {
      const id = textOf(idStr)
      const destination = destinationOf(fields)
      // With an id only the id counts, even if the destination differs. Without one, an equal
      // destination means an update.
      const known = entries.find(entry => (id ? entry.id === id : destinationOf(entry.fields) === destination))
      return { id, known, fields }
    })
    // All are saved or none.
    if (changes.length === 0) return refuse(400, say('Nothing to save', '没有可保存的内容'))
    for (const { id, known, fields } of changes) {
      if (id && !known) return refuse(404, say('This entry no longer exists', '该地址已不存在'))
      // A change by id may carry just a new name, so a missing address or payee is no error here.
      if (id) continue
      if (type === kinds.chain && !textOf(fields.address)) return refuse(400, say('An address is missing', '缺少地址'))
      if (type === kinds.payee && !userOf(fields)) return refuse(404, say('There is no such user', '用户不存在'))
    }
    // Reached only when every row has passed; nothing in this loop refuses any more.
    for (const { known, fields } of changes) {
      // What is saved once more without a name keeps the one it has.
      const addressName = fields.addressName || known?.fields.addressName
      // Only the sent fields are overwritten, and the name goes last: with "Exchange" stored and
      // an empty one sent, "Exchange" stays.
      if (known) Object.assign(known.fields, fields, { addressName })
      else entries.unshift({ id: world.newId(), type, ctime: world.clock.now(), fields })
    }
    return ok()
  })

  world.operation('searchUserWithdrawAccountPaged', ({ user, body }) => {
    const rows = addressBook(user).filter(entry => isWanted(entry, body))
    return ok(pageOf(rows.map(show), body))
  })

  world.operation('deleteUserWithdrawAccount', ({ user, body, say }) => {
    const entries = addressBook(user)
    const index = entries.findIndex(({ id }) => id === textOf(body.id))
    // Needed before the `splice`, which would take -1 as the last entry and delete that.
    if (index < 0) return refuse(404, say('This entry no longer exists', '该地址已不存在'))
    entries.splice(index, 1)
    return ok()
  })
}

export function history(world: World, { lin, mara }: DemoPeople): void {
  // Appends, whereas the operation puts new entries in front. The addresses below therefore stand
  // latest first because they are saved in the order 12, 95 and 210 days ago.
  const save = (daysAgo: number, type: Kind, fields: Fields) =>
    addressBook(lin).push({ id: world.newId(), type, ctime: world.clock.now() - daysAgo * day, fields })
  const saveAddress = (daysAgo: number, network: string, symbol: string, addressName: string, memo?: string) =>
    save(daysAgo, kinds.chain, { address: chainAddress(network, addressName), addressName, network, symbol, memo })

  saveAddress(12, 'TRC20', 'USDT', 'My own wallet')
  saveAddress(95, 'XRP', 'XRP', 'Savings at the exchange', '104822719')
  saveAddress(210, 'BTC', 'BTC', 'Cold wallet')
  save(40, kinds.payee, { token: mara.email, frontUid: '', addressName: 'Mara' })
}
