import type { TextKey } from '@/i18n'
import { fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { NamedTarget } from '@/router/pages'
import type { AccountShare } from './records'

function shareText(percent: Figure, shorten: (percent: Figure) => string | undefined): string {
  if (dec.isZero(percent)) return '0%'
  if (dec.isPositive(percent) && dec.compare(percent, '0.01') === -1) return '<0.01%'
  const text = shorten(percent)
  return text && text !== '--' ? `${text}%` : '--'
}

/** An account's part of everything, from percents. */
export const accountShare = (percent: Figure): string =>
  shareText(percent, percent => dec.pad(dec.round(percent, 2), 2))

/** A coin's part of its account, from a fraction of 1. */
export const coinShare = (fraction: Figure): string => shareText(dec.mul(fraction, 100), percent => fixedText(percent))

interface AccountKind {
  name: TextKey
  colour: string
  page: NamedTarget
}

/** The accounts by the platform's codes. */
const accountKinds: Record<string, AccountKind | undefined> = {
  FUND_FAIT_ALL: {
    name: 'wallet.fundsAccountFiat',
    colour: 'color-mix(in srgb, var(--brand) 45%, var(--card))',
    page: { name: 'capitalAccount', params: { fiat: true } },
  },
  FUND_ENCRYPTION_ALL: {
    name: 'wallet.fundsAccountCrypto',
    colour: 'var(--brand)',
    page: { name: 'capitalAccount' },
  },
  CONTRACT_COIN_ALL: {
    name: 'wallet.contractAccountCrypto',
    colour: 'var(--ink)',
    page: { name: 'tractAccount' },
  },
  STOCK_USD_ALL: {
    name: 'wallet.usStockAccountFiat',
    colour: 'var(--ink-2)',
    page: { name: 'usAccount', params: { market: 'US' } },
  },
  STOCK_HKD_ALL: {
    name: 'wallet.hkStockAccountFiat',
    colour: 'var(--ink-3)',
    page: { name: 'usAccount', params: { market: 'HK' } },
  },
}

/** The user's accounts, each under its name. Of one that the app doesn't know there is nothing to tell or open. */
export const nameAccounts = (accounts: AccountShare[]) =>
  accounts.flatMap(({ accountTypeChartEnums, amount, proportion }) => {
    const kind = accountKinds[accountTypeChartEnums]
    return kind ? [{ ...kind, amount, share: accountShare(proportion) }] : []
  })

export type NamedAccount = ReturnType<typeof nameAccounts>[number]
