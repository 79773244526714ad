import { computed, reactive, toRaw } from 'vue'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import { useRate } from '@/money/quotes/rate'
import type { Frequency } from '@/money/quotes/records'
import type { Start } from './start'
import {
  type Deal,
  decimalsOf,
  type Entry,
  exchangeOf,
  findProblem,
  isOrderable,
  orderAtQuote,
  orderAtTarget,
  type Problem,
  sumsAt,
  type TradeOrder,
  wishOf,
} from './trade'

interface TradeForm extends Entry {
  /** A price to wait for; empty until it is entered, and nothing when the trade is made now. */
  target?: string
  frequency: Frequency
}

/**
 * One trade as it is typed: what it costs, what is wrong with it, and the order that it makes. `money` is what pays or is
 * received; nothing while something else than a balance pays.
 */
export function useTrade({ side, coin, target, frequency, lastPrice }: Start, money: () => string | undefined) {
  const form = reactive<TradeForm>({ amount: '', unit: 'money', target, frequency })
  const deal = computed((): Deal => ({ side, coin, money: money() ?? '' }))
  const entry = computed((): Entry => ({ amount: form.amount, unit: form.unit }))

  const balance = useBalance(() => exchangeOf(deal.value).pay)
  const other = useBalance(() => exchangeOf(deal.value).receive)
  const exchange = () => (deal.value.money ? exchangeOf(deal.value) : undefined)
  const pairing = usePair(exchange)
  /** What waits for its price needs no quote. */
  const isQuoted = computed(() => form.target === undefined)
  const session = useQuote(
    () => exchange() && { ...wishOf(deal.value, entry.value), ...(isQuoted.value ? {} : { amount: '' }) },
    { pairing },
  )
  const rate = useRate(coin, () => deal.value.money, pairing)

  /** What one coin costs at present. The page before this one showed it in dollars. */
  const price = computed(() => rate.price.value ?? (deal.value.money === 'USD' ? lastPrice : undefined))
  /** At what the amount is counted: to the last digit as it was quoted, while that holds. */
  const ownPrice = computed(() => form.target || session.priceOf(coin) || price.value)
  const decimals = computed(() => {
    const { pay, receive } = exchangeOf(deal.value)
    return { paid: decimalsOf(pay, balance.decimals.value), received: decimalsOf(receive, other.decimals.value) }
  })
  const decimalsIn = (unit: Entry['unit']) =>
    (unit === 'money') === (side === 'buy') ? decimals.value.paid : decimals.value.received

  /** What it is worth in the unit that it isn't counted in. */
  const converted = computed(() => {
    const unit = form.unit === 'coin' ? 'money' : 'coin'
    const sums = sumsAt(entry.value, ownPrice.value)
    return { unit, amount: dec.isPositive(form.amount) ? dec.cut(sums[unit], decimalsIn(unit)) : undefined } as const
  })

  const problem = computed((): Problem | undefined => {
    if (!pairing.isTradable.value) return { key: 'Swap.NotTradable' }
    return findProblem(deal.value, entry.value, {
      price: ownPrice.value,
      available: balance.available.value,
      pair: pairing.pair.value,
      decimals: decimalsIn(form.unit),
    })
  })

  /** Nothing until it is certain what is paid, and for what. */
  const order = computed((): TradeOrder | undefined => {
    const [wanted, typed] = [deal.value, entry.value]
    if (form.target !== undefined) {
      return orderAtTarget(wanted, typed, {
        price: form.target,
        present: rate.price.value,
        decimals: decimals.value,
        requestFor: wish => session.requestFor(wish, coin),
      })
    }
    return session.current.value && orderAtQuote(wanted, session.current.value, form.frequency)
  })

  const canGoOn = computed(
    () => isOrderable(form.amount, form.target ?? 1) && !problem.value && !dec.isZero(balance.available.value),
  )

  function countIn(unit: Entry['unit'], amount?: string): void {
    Object.assign(form, { unit, amount: amount ?? '' })
  }

  return {
    form,
    deal,
    entry: () => ({ ...toRaw(entry.value) }),
    balance,
    session,
    price,
    ownPrice,
    /** The newest price, and all else that an order at a target is made of. */
    renewPrice: () => Promise.all([rate.load(), pairing.load()]),
    decimalsIn,
    converted,
    problem,
    order,
    canGoOn,
    countIn,
    /** All of the balance, to the last digit. */
    enterAll: () => countIn(side === 'buy' ? 'money' : 'coin', balance.available.value),
  }
}

export type Trade = ReturnType<typeof useTrade>
