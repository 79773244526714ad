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
  contractId: number | string
}
export type Favourable = FavouriteShare | FavouriteContract

type Id = number | string

const keyOf = (one: Favourable) => ('symbol' in one ? `${one.market}:${one.symbol}` : `contract:${one.contractId}`)

type AskPage<Row> = (page: { pageNum: number; pageSize: number }) => Promise<ApiResponse<PagedResult<Row>> | undefined>

async function allPages<Row extends object>(ask: AskPage<Row>): Promise<Row[] | undefined> {
  const rows: Row[] = []
  for (let pageNum = 1; ; pageNum++) {
    const reply = await ask({ pageNum, pageSize: 100 })
    if (reply?.code !== 200) return undefined
    const more = rowsOf(reply.result)
    rows.push(...more)
    if (!more.length || !reply.result.hasNext) return rows
  }
}

const sendAddition = (one: Favourable) =>
  'symbol' in one
    ? $api.addSelfStock({ symbol: one.symbol, market: one.market })
    : $api.addContractSelf({ contractSymbolId: one.contractId })

const sendRemoval = (one: Favourable, id: Id | undefined) =>
  'symbol' in one ? $api.delSelfStock({ id: id ?? '' }) : $api.deleteContractSelf({ contractSymbolId: one.contractId })

/** Which shares and contracts the user has marked, for every list and page that shows a star. */
export const useFavourites = defineStore('favourites', () => {
  const session = useSession()
  /** The platform removes a favourite by an id that only it gives. */
  const ids = ref<Record<string, Id>>({})
  /** Until then nobody can tell whether a tap adds or removes. */
  const isKnown = ref(false)
  const busy = new Set<string>()
  let changes = 0

  sessionEnd.add(() => {
    ids.value = {}
    isKnown.value = false
    changes++
  })

  async function load(): Promise<void> {
    if (!session.isLogin) return
    const before = changes
    const [shares, contracts] = await Promise.all([
      allPages(page => $api.selfStockList(page)),
      allPages(page => $api.getContractSelfList(page)),
    ])
    if (before !== changes) return load()
    if (!shares || !contracts) return
    ids.value = Object.fromEntries([
      ...shares.map(share => [keyOf(share), share.id]),
      ...contracts.map(({ id }) => [keyOf({ contractId: id }), id]),
    ])
    isKnown.value = true
  }

  const has = (one: Favourable) => keyOf(one) in ids.value

  async function add(one: Favourable): Promise<ApiResponse | undefined> {
    const reply = await forThisLogin(sendAddition(one))
    if (reply?.code !== 200) return reply
    ids.value[keyOf(one)] = 'contractId' in one ? one.contractId : (reply.result?.id ?? '')
    changes++
    return reply
  }

  async function remove(one: Favourable): Promise<ApiResponse | undefined> {
    const reply = await forThisLogin(sendRemoval(one, ids.value[keyOf(one)]))
    if (reply?.code !== 200) return reply
    delete ids.value[keyOf(one)]
    changes++
    return reply
  }

  /** What a tap on a star does; a visitor is asked to sign in. Tells whether the mark changed. */
  async function toggle(one: Favourable): Promise<boolean> {
    if (!session.isLogin) router.push({ name: 'login' })
    const key = keyOf(one)
    if (!session.isLogin || busy.has(key)) return false
    busy.add(key)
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

  return { ids, isKnown, load, has, add, remove, toggle }
})
