import { computed } from 'vue'
import { currencySign, isCurrency } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { useRate } from '@/money/quotes/rate'
import { isStable } from '../choices/coins'
import { presetAmounts } from '../choices/preset-amounts'
import type { Trade } from './use-trade'

/** Round sums of money to choose from, whatever the amount is counted in. `card` is the currency that a card pays. */
export function useQuickAmounts(trade: Trade, card: () => string | undefined) {
  const money = () => trade.deal.value.money
  /** Nobody thinks in round amounts of a coin that moves. */
  const currency = computed(() => card() ?? (isCurrency(money()) || isStable(money()) ? money() : 'USD'))
  const unit = computed(() => (trade.form.unit === 'coin' ? trade.deal.value.coin : money()))
  const worth = useRate(unit, currency)

  const amountOf = (sum: number) =>
    card() ? String(sum) : dec.cut(dec.div(sum, worth.price.value), trade.decimalsIn(trade.form.unit))

  return computed(() =>
    (card() ? presetAmounts(currency.value) : [20, 50, 100]).map(sum => ({
      label: currencySign(currency.value) ? currencySign(currency.value) + sum : `${sum} ${currency.value}`,
      /** Nothing while the price is unknown. */
      amount: amountOf(sum),
    })),
  )
}
