import { shallowRef } from 'vue'
import { serverNow } from '@/api'
import { patience } from '@/host/http'
import { phone } from '@/host/phone'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import type { NavTarget } from '@/router/router'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'

/**
 * What the user reads while nobody knows what became of an order. The phone keeps it until there is an answer, so no
 * secret belongs here.
 */
export interface OrderSummary {
  /** What was sent. */
  rows: SummaryLine[]
  /** Where it stands if it was carried out; the records of the funding account unless it says otherwise. */
  records?: NavTarget
  text?: string
  /** Under this name `settle` finds it when something else tells that it was carried out. */
  subject?: string
}

export interface UnansweredOrder extends OrderSummary {
  id: string
  uid: unknown
  /** When it was sent. */
  time: number
  /** The tab that sent it has ended. */
  isCutOff?: boolean
}

const key = 'unansweredOrders'
const isSound = (order: Partial<UnansweredOrder> | null) => Array.isArray(order?.rows) && order.rows.every(Boolean)

/** Whatever else lies there must not keep the app from starting. */
function kept(): UnansweredOrder[] {
  const orders = storage.get<unknown>(key)
  return Array.isArray(orders) ? orders.filter(isSound) : []
}
const put = (orders: UnansweredOrder[]) => storage.set(key, orders.length ? orders : undefined)

/** Those that a page still waits for, or says to be unknown. */
const onScreen = new Set<string>()

/** Orders of the present user whose page was gone before there was an answer: the app was ended, or the login. */
export const lostOrders = shallowRef<UnansweredOrder[]>([])

/** What this run of the app has sent. */
const sentHere = new Set<string>()

/** An answer may still come: to this run or, in a browser, to another tab. */
const mayBeUnderWay = ({ id, time, isCutOff }: UnansweredOrder) =>
  Math.abs(serverNow() - time) < patience && (sentHere.has(id) || !(phone.isApp || isCutOff))

/** Nobody hears the answers to what a tab has sent that ends or is loaded anew, and its user may be about to send it again. */
function cutOff({ persisted }: PageTransitionEvent): void {
  if (persisted) return
  put(kept().map(order => (sentHere.has(order.id) ? { ...order, isCutOff: true } : order)))
  sentHere.clear()
}

let nextLook: ReturnType<typeof setTimeout> | undefined

export const unanswered = {
  /** Before anything is sent: the app may end at any moment from then on. */
  keep(summary: OrderSummary, time: number): string {
    const id = crypto.getRandomValues(new Uint32Array(2)).join('')
    onScreen.add(id)
    sentHere.add(id)
    storage.set(key, [...kept(), { ...summary, id, uid: signedIn.uid, time }])
    return id
  },
  /** The answer has come, or the user has read that there is none. */
  forget(id: string): void {
    onScreen.delete(id)
    put(kept().filter(order => order.id !== id))
  },
  /** The page is gone, and has told nothing yet. */
  release: (id: string) => void onScreen.delete(id),
  /** Another tab has sent one, has its answer, or has ended before there was any. */
  followOtherTabs(): void {
    addEventListener('storage', event => event.key === key && unanswered.findLost())
    addEventListener('pagehide', cutOff)
  },
  /** It is known otherwise how it ended. */
  settle(subject: string): void {
    put(kept().filter(order => order.subject !== subject || order.uid !== signedIn.uid))
    unanswered.findLost()
  },
  /** Their account is closed, so nobody will ever ask. */
  forgetOwn: () => put(kept().filter(({ uid }) => uid !== signedIn.uid)),
  /** To be asked when the app starts, when somebody signs in, and once one of them was read. */
  findLost(): void {
    const uid = signedIn.token ? signedIn.uid : undefined
    const own = kept().filter(order => uid !== undefined && order.uid === uid && !onScreen.has(order.id))
    lostOrders.value = own.filter(order => !mayBeUnderWay(order))
    clearTimeout(nextLook)
    if (own.some(mayBeUnderWay)) nextLook = setTimeout(unanswered.findLost, patience)
  },
}
