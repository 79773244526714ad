import { computed, onScopeDispose, reactive, watch } from 'vue'
import { onPullDown } from '@/host/page'
import { ordersUnderWay } from '@/kit/renewal'
import { dec } from '@/lib/decimal'
import { useContract } from '@/market/contracts/contract'
import { isOnStep, toStep } from '@/trading/contracts/order-amounts'
import { contractUnit } from '@/trading/contracts/unit'
import { useBalance } from '@/money/balance/balance'
import { useOrderCoupons } from '@/money/coupons/use-order-coupons'
import { useConnection } from '@/store/connection'
import { useSession } from '@/store/session'
import { followLeverage, leverage } from './leverage'
import { findLimitProblem, type Problem } from './placing'
import { ticket } from './ticket'
import { useSide } from './use-sides'

const emptyEntry = () => ({ amount: '', percent: 0 })

/** The order as it is entered, and all that it depends on. */
export function useOrderForm() {
  const contract = useContract()
  const connection = useConnection()
  const session = useSession()
  followLeverage()

  // Visitors have no balance to ask for.
  const coin = () => (session.isLogin ? 'USDT' : '')
  const balance = useBalance(coin, 'CONTRACT')
  const funds = useBalance(coin, 'FUNDS')
  const coupons = useOrderCoupons('contract')
  const loadMeans = () => Promise.all([balance.load(), funds.load(), coupons.load()])
  onPullDown(loadMeans)
  // A position that was closed has given its margin back. Changes often come several at once.
  let soon: ReturnType<typeof setTimeout> | undefined
  function loadSoon(): void {
    soon ??= setTimeout(() => {
      soon = undefined
      if (ordersUnderWay.size) loadSoon()
      else void loadMeans()
    }, 1000)
  }
  watch(() => contract.positions, loadSoon)
  onScopeDispose(() => clearTimeout(soon))

  /** `percent` is a share of what is possible; above 0 it takes the amount's place. */
  const entry = reactive({ ...emptyEntry(), coupon: coupons.coupon })
  const clear = () => Object.assign(entry, emptyEntry())

  /** Nothing on a lost line, and nothing of another contract. */
  const latest = computed(() =>
    connection.isLive && contract.rules ? dec.round(contract.lastPrice, contract.rules.pricePrecision) : undefined,
  )
  const price = computed(() => (ticket.isLimit ? ticket.price : latest.value))
  const takeLatest = () => (ticket.price = latest.value ?? '')

  /** A limit order begins at the last price; once there was one in the field, the user may empty it. */
  let needsPrice = true
  watch(
    () => contract.symbol,
    symbol => {
      clear()
      needsPrice = true
      // The price outlives the form, and another contract may have been chosen where there is none.
      if (symbol !== ticket.symbol) Object.assign(ticket, { symbol, price: '' })
    },
    { flush: 'sync', immediate: true },
  )
  watch([() => ticket.isLimit, () => ticket.price, latest], ([isLimit, entered]) => {
    if (!isLimit) needsPrice = !entered
    else if (entered) needsPrice = false
    else if (needsPrice) takeLatest()
  })

  watch(contractUnit, clear)
  watch(
    () => entry.percent,
    percent => percent && (entry.amount = ''),
  )

  const means = { price, balance: balance.available }
  const long = useSide('BUY', entry, means)
  const short = useSide('SELL', entry, means)

  return {
    entry,
    clear,
    latest,
    takeLatest,
    /** Before the amount is judged, and when its field is left: never under the user's fingers. */
    settleAmount: () => (entry.amount = toStep(entry.amount, contractUnit.value, contract.base)),
    long,
    short,
    /** What is wrong with a typed amount, whichever side it is for. */
    problem: computed((): Problem | undefined => {
      if (!isOnStep(entry.amount, contractUnit.value, contract.base)) return { key: 'ct.mustBeMultipleOf' }
      const { sizing } = leverage.long >= leverage.short ? long : short
      return sizing.value && findLimitProblem(entry.amount, sizing.value)
    }),
    price,
    available: balance.available,
    funds: funds.available,
    coupons,
    loadMeans,
  }
}

export type OrderForm = ReturnType<typeof useOrderForm>
