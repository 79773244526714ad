import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { quotedName } from '@/market/contracts/amounts'
import { decimalsOf, worthIn } from '@/trading/contracts/order-amounts'
import type { ContractRules } from '@/market/contracts/records'
import { contractUnit } from '@/trading/contracts/unit'

/** What a typed amount is besides: money for coins and contracts, coins for money. */
export function otherAmount(amount: string, price: Figure, rules: ContractRules | undefined): string | undefined {
  if (!rules || !dec.isPositive(amount) || !dec.isPositive(price)) return undefined
  const unit = contractUnit.value
  if (unit !== 'QUOTE') return `≈ ${amountText(worthIn(unit, amount, { rules, price }), 2)} USDT`
  return `≈ ${amountText(dec.div(amount, price), decimalsOf(rules.multiplier))} ${quotedName(rules.base)}`
}
