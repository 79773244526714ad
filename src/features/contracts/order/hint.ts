import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { worthOf } from '@/trading/contracts/amounts'
import type { ContractRules } from '@/market/contracts/records'
import { contractsIn } from '@/trading/contracts/order-amounts'
import { contractsKey, contractUnit } from '@/trading/contracts/unit'

/** What a typed amount orders: so many contracts, and what they are worth. */
export function orderedText(amount: string, price: Figure, rules: ContractRules | undefined): string | undefined {
  const unit = contractUnit.value
  const contracts = rules && contractsIn(amount, { unit, rules, price })
  if (!dec.isPositive(contracts) || !dec.isPositive(price)) return undefined
  const worth = `≈ ${amountText(worthOf(contracts, rules?.multiplier, price), 2)} USDT`
  return unit === 'CONTRACT' ? worth : `${amountText(contracts)} ${t(contractsKey)} ${worth}`
}
