import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { findAddressProblem } from '@/money/payees/address'
import type { PickedAddress } from '@/money/payees/records'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import type { WithdrawDraft, WithdrawLimit } from './records'

/** What the user has chosen and entered. */
export interface WithdrawalEntry {
  symbol: string
  symbolIcon: string
  network: string
  networkIcon: string
  minutes?: number
  address: string
  memo: string
  amount: string
}

/** The user's money and the platform's conditions. What is unknown forbids nothing by itself. */
export interface Means extends Partial<WithdrawLimit> {
  available?: Figure
  /** The most that may leave the account now. */
  most?: Figure
  /** Only one that belongs to exactly this entry. */
  fee?: Figure
}

/** An address of the book belongs to the network for which it was saved. */
export function findDestinationProblem(entry: WithdrawalEntry, picked?: PickedAddress): string | undefined {
  const { address, network } = entry
  if (!address || !network) return undefined
  if (picked && picked.network !== network) return t('withdraw.savedForOther', { network: picked.network })
  return findAddressProblem(address, network)
}

/** That an amount is too small is told only with its fee: by then the user has stopped typing. */
export function findAmountProblem({ amount, symbol }: WithdrawalEntry, means: Means): string | undefined {
  const { available, most, fee, minWithdrawAmount: least, maxWithdrawAmount: limit } = means
  const inCoins = (figure: Figure) => ({ amount: `${amountText(figure)} ${symbol}` })
  if (!amount) return undefined
  if (dec.compare(amount, available) === 1) return t('nt.fundAccountBalanceInsufficient')
  if (dec.compare(amount, most) === 1) return t('order.aboveLimit')
  if (dec.compare(amount, limit) === 1) return t('nt.maxSingleWithdrawAmount', inCoins(limit))
  if (fee === undefined) return undefined
  if (!dec.isPositive(amount)) return t('ct.pleaseEnterCorrectWithdrawAmount')
  if (dec.compare(amount, least) === -1) return t('nt.minimumWithdrawAmountToast', inCoins(least))
  return dec.compare(amount, fee) === 1 ? undefined : t('nt.withdrawAmountTooLow')
}

/** What will be confirmed and sent; nothing while something is missing, unknown or wrong. */
export function createDraft(entry: WithdrawalEntry, means: Means, picked?: PickedAddress): WithdrawDraft | undefined {
  const [amount, fee] = [dec.plain(entry.amount), dec.plain(means.fee)]
  if (!amount || !fee || !entry.address || !entry.network || !dec.isAtLeast(means.most, amount)) return undefined
  if (findDestinationProblem(entry, picked) || findAmountProblem(entry, means)) return undefined
  return { ...entry, withdrawType: 2, amount, fee }
}

/** All of it, as it is confirmed. */
export function rowsOf({ symbol, amount, fee, network, address, memo, minutes }: WithdrawDraft): SummaryLine[] {
  const inCoins = (figure: string) => `${amountText(figure)} ${symbol}`
  return [
    { label: t('withdraw.WithdrawalamountNew'), value: inCoins(amount) },
    { label: t('nt.networkFee'), value: inCoins(fee) },
    { label: t('nt.network'), value: network },
    { label: t('Transfer.Address'), value: address },
    ...(memo ? [{ label: t('withdraw.memoShort'), value: memo }] : []),
    ...(minutes ? [{ label: t('withdraw.arrives'), value: arrivalText(minutes) }] : []),
  ]
}

/** What arrives, once the fee is known. */
export function arrivalOf(amount: Figure, fee: Figure): string | undefined {
  const arrival = dec.sub(amount, fee)
  return dec.isPositive(arrival) ? arrival : undefined
}

/** How long a network takes; nothing when the platform doesn't say. */
export const arrivalText = (minutes: number | undefined): string | undefined =>
  minutes && minutes > 0 ? t('withdraw.aboutMinutes', { minutes }) : undefined
