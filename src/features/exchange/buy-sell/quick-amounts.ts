import { computed } from 'vue'
import { currencySign, isCurrency, isStable } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { useRate } from '@/money/quotes/rate'
import type { Trade } from './use-trade'

/** Round sums of money to choose from, whatever the amount is counted in. */
export function useQuickAmounts(trade: Trade) {
  const money = () => trade.deal.value.money
  /** Nobody thinks in round amounts of a coin that moves. */
  const currency = computed(() => (isCurrency(money()) || isStable(money()) ? money() : 'USD'))
  const unit = computed(() => (trade.form.unit === 'coin' ? trade.deal.value.coin : money()))
  const worth = useRate(unit, currency)

  return computed(() =>
    [20, 50, 100].map(sum => ({
      label: currencySign(currency.value) ? currencySign(currency.value) + sum : `${sum} ${currency.value}`,
      /** Nothing while the price is unknown. */
      amount: dec.cut(dec.div(sum, worth.price.value), trade.decimalsIn(trade.form.unit)),
    })),
  )
}
