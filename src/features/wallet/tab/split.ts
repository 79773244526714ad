import type { TextKey } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { currencySign, isCurrency, totalDecimals } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { RouteName } from '@/router/pages'
import type { AccountTotal } from './records'

/** One kind of account, and what lies in it; nothing while that is unknown. */
export interface Share {
  label: TextKey
  colour: string
  amount: Figure
  /** The page of this account. */
  page?: RouteName
}

const kinds = [
  { account: 'FUND_ALL', label: 'bDetails.FUNDS', colour: 'var(--brand)', page: 'bDetailsFund' },
  { account: 'CONTRACT_COIN_ALL', label: 'ct.contract', colour: 'var(--ink)', page: 'bDetailsContract' },
  {
    account: 'STOCK_ALL',
    label: 'tabbar.stock',
    colour: 'color-mix(in srgb, var(--brand) 45%, var(--card))',
    page: 'usAccount',
  },
] as const

/** An account that the platform doesn't name is empty. */
export function splitAssets(accounts: AccountTotal[] | null | undefined, bank: Figure): Share[] {
  function totalOf(account: string): Figure {
    const row = accounts?.find(({ accountTypeChartEnums }) => accountTypeChartEnums === account)
    return row || !accounts ? row?.amount : 0
  }
  return [
    ...kinds.map(({ account, ...kind }) => ({ ...kind, amount: totalOf(account) })),
    { label: 'ct.bank', colour: 'var(--ink-3)', amount: bank },
  ]
}

/** The ring says nothing until every part is known; of nothing, each kind has the same share. */
export function ringOf(shares: Share[]): { value: number; colour: string }[] | undefined {
  if (shares.some(({ amount }) => dec.plain(amount) === undefined)) return undefined
  const isEmpty = !shares.some(({ amount }) => dec.isPositive(amount))
  return shares.map(({ amount, colour }) => ({ value: isEmpty ? 1 : Number(amount), colour }))
}

/** Whole units of a currency, never rounded up; what is less than one of them, or a coin, keeps its decimals. */
export function shareText(amount: Figure, coin: string): string {
  const worth = dec.max(amount, 0)
  if (worth === undefined) return '--'
  if (!isCurrency(coin)) return `≈ ${fixedText(worth, totalDecimals(coin))}`
  return `≈ ${currencySign(coin)}${amountText(worth, dec.isAtLeast(worth, 1) ? 0 : 2)}`
}
