import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { railsOf } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { railInfo } from '@/money/bank/rails'
import type { CommissionConfig } from '../records'
import { railFee } from './instructions'

/** What the bank takes for each way of transfer. */
export const useRailFees = () =>
  useLoaded((_: true, options) => $api.getCommissionConfig({}, options), { lifetime: 600_000 })

/** What becomes of money that another bank sends, by the usual way to an account in the currency. */
export interface IncomingTerms {
  way: string
  /** Less than that the bank doesn't take. */
  least: string
  /** Is taken out of what comes; unknown until the bank has said so. */
  fee: Figure
}

export function incomingTerms(coin: string, fees: CommissionConfig[] | null | undefined): IncomingTerms {
  const [rail = 'SWIFT'] = railsOf(coin)
  const { name: way, minimum: least } = railInfo(rail)
  return { way, least, fee: railFee(fees ?? [], rail, 'feeIn') }
}

/** What is left of an amount for the one who is paid: nothing when it is too small, and unknown with the fee. */
export function arrivingOf(amount: Figure, { least, fee }: Pick<IncomingTerms, 'least' | 'fee'>): string | undefined {
  if (!dec.isAtLeast(amount, least)) return '0'
  return dec.max(dec.sub(amount, fee), 0)
}
