/*
 * Keeps one map for each kind, from a favourite's key to an id, and tells from it whether a star
 * is lit. Loading fills the maps from the paged lists; adding and removing ask the platform first
 * and touch the map only after code 200, so a refused tap leaves the mark as it was. Both also
 * raise a counter, by which a running load notices that its lists may be out of date. A tap
 * chooses between the two.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { $api, type ApiResponse, type PagedResult, rowsOf } from '@/api'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { router } from '@/router/router'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

export interface FavouriteShare {
  symbol: string
  market: string
}
/** A coin or contract of the lists; its id is the contract's. */
export interface FavouriteContract {
  contractId: number
}
export type Favourable = FavouriteShare | FavouriteContract

type Kind = 'shares' | 'contracts'
const kindOf = (one: Favourable): Kind => ('symbol' in one ? 'shares' : 'contracts')
/**
 * The market is part of a share's key, so that equal symbols of two markets stay apart.
 */
const keyOf = (one: Favourable) => ('symbol' in one ? `${one.market}:${one.symbol}` : String(one.contractId))

type AskPage<Row> = (page: { pageNum: number; pageSize: number }) => Promise<ApiResponse<PagedResult<Row>> | undefined>

async function allPages<Row extends object>(ask: AskPage<Row>): Promise<Row[] | undefined> {
  const rows: Row[] = []
  for (let pageNum = 1; ; pageNum++) {
    const reply = await ask({ pageNum, pageSize: 100 })
    // One failed page gives up the whole list, because favourites missing from a partial one would
    // look unmarked.
    if (reply?.code !== 200) return undefined
    const more = rowsOf(reply.result)
    rows.push(...more)
    // An empty page ends the loop even if it claims a next one. With 250 rows, pages of 100, 100
    // and 50 are read.
    if (!more.length || !reply.result.hasNext) return rows
  }
}

const sendAddition = (one: Favourable) =>
  'symbol' in one
    ? $api.addSelfStock({ symbol: one.symbol, market: one.market })
    : $api.addContractSelf({ contractSymbolId: one.contractId })

const sendRemoval = (one: Favourable, id: string | undefined) =>
  'symbol' in one ? $api.delSelfStock({ id: id ?? '' }) : $api.deleteContractSelf({ contractSymbolId: one.contractId })

/** Which shares and contracts the user has marked, for every list and page that shows a star. */
export const useFavourites = defineStore('favourites', () => {
  const session = useSession()
  /** The platform removes a favourite by an id that only it gives. Of a kind that isn't known, a tap could add or remove. */
  const ids = ref<Partial<Record<Kind, Record<string, string>>>>({})
  const busy = new Set<string>()
  let changes = 0

  sessionEnd.add(() => {
    ids.value = {}
    changes++
  })

  async function load(): Promise<void> {
    if (!session.isLogin) return
    const before = changes
    const [shares, contracts] = await Promise.all([
      allPages(page => $api.selfStockList(page)),
      allPages(page => $api.getContractSelfList(page)),
    ])
    // A mark changed while the lists were on their way may be missing from them, so they are read
    // again instead of being written over it.
    if (before !== changes) return load()
    // A list that failed leaves its kind as it was; the other is still taken.
    if (shares) ids.value.shares = Object.fromEntries(shares.map(share => [keyOf(share), share.id]))
    // Contracts are removed by their contract id, so only the key matters here: a mark is judged
    // by whether its key is there.
    if (contracts) ids.value.contracts = Object.fromEntries(contracts.map(({ id }) => [keyOf({ contractId: id }), '']))
  }

  const isKnown = (one: Favourable) => ids.value[kindOf(one)] !== undefined
  const has = (one: Favourable) => ids.value[kindOf(one)]?.[keyOf(one)] !== undefined

  async function add(one: Favourable): Promise<ApiResponse | undefined> {
    const reply = await forThisLogin(sendAddition(one))
    if (reply?.code !== 200) return reply
    const known = ids.value[kindOf(one)]
    // Nothing is written while the kind is unknown, since a single key would make the whole kind
    // pass for loaded.
    if (known) known[keyOf(one)] = reply.result?.id ?? ''
    changes++
    return reply
  }

  async function remove(one: Favourable): Promise<ApiResponse | undefined> {
    const known = ids.value[kindOf(one)]
    const reply = await forThisLogin(sendRemoval(one, known?.[keyOf(one)]))
    if (reply?.code !== 200) return reply
    delete known?.[keyOf(one)]
    changes++
    return reply
  }

  /** What a tap on a star does; a visitor is asked to sign in. Tells whether the mark changed. */
  async function toggle(one: Favourable): Promise<boolean> {
    if (!session.isLogin) router.push({ name: 'login' })
    const key = `${kindOf(one)} ${keyOf(one)}`
    if (!session.isLogin || busy.has(key)) return false
    busy.add(key)
    // Noted before the request, because its success turns the answer round and the toast must name
    // what was done.
    const wasMarked = has(one)
    const reply = await (wasMarked ? remove(one) : add(one))
    busy.delete(key)
    if (reply?.code !== 200) {
      if (reply) showRefusal(reply)
      return false
    }
    vibrateMedium()
    showToast(t(wasMarked ? 'ct.us.cancelSelectionSuccess' : 'ct.us.addSelectionSuccess'), { icon: 'success' })
    return true
  }

  return { isKnown, load, has, add, remove, toggle }
})
