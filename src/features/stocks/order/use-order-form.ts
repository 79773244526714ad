import { computed, watch } from 'vue'
import { onPullDown } from '@/host/page'
import { t, type TextKey } from '@/i18n'
import { ordersUnderWay } from '@/kit/renewal'
import { dec } from '@/lib/decimal'
import { currencyOf, fromDollars, readUnits } from '@/trading/stocks/ordering'
import { useStock } from '@/market/stocks/stock'
import { usePaySources } from '@/money/bank/pay-sources'
import { useOrderCoupons } from '@/money/coupons/use-order-coupons'
import { useConnection } from '@/store/connection'
import { useSession } from '@/store/session'
import {
  buyable,
  estimate,
  findProblem,
  hasNothingToSell,
  isBelowOneLot,
  isShort,
  leavesUnsellable,
  sellable,
  type Terms,
} from './checks'
import { useOwnShares } from './own-shares'
import { findMissing } from './placing'
import { amountAt, placeOf } from './slider'
import { startTicket, ticket } from './ticket'
import { useFees } from './use-fees'

/** What the user has entered for the stock on screen, and all that follows from it. */
export function useOrderForm() {
  const stock = useStock()
  const session = useSession()
  const connection = useConnection()
  watch(() => `${stock.market} ${stock.code}`, startTicket, { immediate: true, flush: 'sync' })

  const currency = computed(() => currencyOf(stock.market))
  // Banks hold US dollars only for shares from there.
  const sources = usePaySources(() => (session.isLogin ? currency.value : ''), {
    takesBanks: () => stock.market !== 'HK',
  })
  const fundingAccount = computed(() => sources.sources.value.find(({ type }) => type === 'FUND'))
  const account = computed(() => (ticket.side === 'BUY' ? sources.source.value : fundingAccount.value))
  const coupons = useOrderCoupons('us')
  const coupon = computed(() => (ticket.side === 'BUY' ? coupons.coupon.value : undefined))
  // Trial funds pay a sum of money and not a number of shares.
  watch(
    () => coupon.value?.type === 'TRIAL',
    isTrial => isTrial && !ticket.byAmount && countBy(true),
    { flush: 'sync' },
  )

  const own = useOwnShares()
  const last = computed(() => (connection.isLive ? dec.plain(stock.price) : undefined))
  const fees = useFees(ticket, () => last.value)
  const terms = computed<Terms>(() => ({
    ...readUnits(stock.market, stock.rule),
    decimals: stock.decimals,
    last: last.value,
    cash: session.isLogin ? dec.cut(account.value?.available, 2) : undefined,
    gift: coupon.value?.type === 'TRIAL' ? fromDollars(stock.market, coupon.value.amount) : undefined,
    held: own.shares.value?.free,
    bound: own.shares.value?.bound,
    mostBought: stock.info?.maxBuyUsdAmount,
    mostSold: stock.info?.maxSellUsdAmount,
    fees: fees.value,
  }))

  async function load(): Promise<boolean> {
    // One may have been used on another phone.
    void coupons.load()
    return (await Promise.all([own.load(), sources.load()])).every(Boolean)
  }
  onPullDown(load)
  watch([() => stock.orderChange, () => ordersUnderWay.size], () => ordersUnderWay.size || load())

  // Also when the stock's own page has chosen the side.
  watch(
    () => ticket.side,
    () => {
      ticket.amount = ''
      sources.chosen.value = undefined
    },
    { flush: 'sync' },
  )

  // Whoever types an amount means that amount.
  watch(
    () => ticket.amount,
    () => (ticket.sellsAll = false),
    { flush: 'sync' },
  )

  /** Enters a part of what is possible. */
  function take(percent: number): void {
    const amount = amountAt(percent, ticket, terms.value)
    if (amount === undefined) return
    ticket.amount = amount
    ticket.sellsAll = percent === 100 && ticket.side === 'SELL'
  }

  function countBy(byAmount: boolean): void {
    Object.assign(ticket, { byAmount, amount: '' })
  }

  return {
    stock,
    currency,
    sources,
    account,
    fundingAccount,
    coupons,
    coupon,
    terms,
    missing: computed((): TextKey | undefined => {
      if (ticket.side === 'BUY' && coupons.isGone.value) return 'coupon.gone'
      if (ticket.side === 'BUY' && sources.isGone.value) return 'choice.gone'
      return findMissing(ticket, terms.value, { isLive: connection.isLive, hasRule: Boolean(stock.rule) })
    }),
    problem: computed(() => findProblem(ticket, terms.value)),
    /** What can be bought, or sold. */
    most: computed(() => (ticket.side === 'BUY' ? buyable(ticket, terms.value) : sellable(ticket, terms.value))),
    estimate: computed(() => estimate(ticket, terms.value)),
    isShort: computed(() => isShort(ticket, terms.value)),
    /** What is to be known before anything is entered. */
    warning: computed(() => {
      if (ticket.side === 'SELL') {
        if (leavesUnsellable(ticket, terms.value)) return t('stocks.restIsUnsellable')
        return hasNothingToSell(terms.value) ? t('ct.noStockToSell') : undefined
      }
      const unit = t(stock.market === 'HK' ? 'ct.unitHand' : 'ct.unitShare')
      return isBelowOneLot(ticket, terms.value) ? t('ct.insufficientBalanceForOneLot', { unit }) : undefined
    }),
    /** Which part of what is possible is entered. */
    percent: computed(() => placeOf(ticket, terms.value)),
    take,
    countBy,
    /** Tells whether shares and balances have come. */
    load,
  }
}

export type OrderForm = ReturnType<typeof useOrderForm>
