import { computed } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { onOtherUnit, useMeant } from '@/kit/meant'
import { dec, type Figure } from '@/lib/decimal'
import { usePricing } from '@/store/pricing'
import { useBalance } from '../balance/balance'
import { bankAccountName, shortNumber } from './account-name'
import type { BankAccount } from './records'

/** An account that can pay: the funding account, or a bank account in the same currency. */
export interface PaySource {
  type: 'FUND' | 'BANK'
  /** The bank account's own id. */
  id: string
  name: string
  /** Nothing while it is unknown. */
  available?: string
}

const fundsId = 'FUND'

/** What can pay in a currency, the fullest account first. */
export function listSources(coin: string, funds: Figure, accounts: BankAccount[]): PaySource[] {
  const matching = accounts.filter(account => account.coin === coin)
  const names = matching.map((account, index) => bankAccountName(account, index + 1))
  const banks = matching.map(({ accountId: id, accountNumber, availableBalance }, index): PaySource => {
    const name = names[index] ?? ''
    // Without names of their own, all accounts go by their holder's.
    const isShared = names.indexOf(name) !== names.lastIndexOf(name)
    const available = dec.plain(availableBalance)
    return { type: 'BANK', id, name: isShared ? `${name} ${shortNumber(accountNumber)}` : name, available }
  })
  const fund: PaySource = { type: 'FUND', id: fundsId, name: t('Swap.fundsAccount'), available: dec.plain(funds) }
  // Among equals the funding account comes first.
  return [fund, ...banks].toSorted((a, b) => dec.compare(b.available, a.available) ?? 0)
}

/** The user's bank accounts. Until the bank has answered nobody knows whether there are any. */
export function useBankAccounts() {
  const found = useLoaded((_: true, options) => $api.getAccountInfo({ convertCoin: usePricing().coin }, options))
  return {
    accounts: computed(() => found.answer.value ?? []),
    /** An answer came, or the page needn't wait for it any more. */
    isSettled: computed(() => found.state.value === 'ready' || found.state.value === 'failed'),
    /** Who has no account really has none. */
    isKnown: computed(() => found.state.value === 'ready'),
    /** Tells whether the bank has answered. */
    load: async (): Promise<boolean> => (await found.load()) !== undefined,
  }
}

/**
 * The accounts that can pay in a currency, and the one that does: the one that was meant, else the fullest. That is chosen
 * when all balances are there, and then stays, whatever the balances do.
 */
export function usePaySources(
  coin: () => string,
  { takesBanks = (): boolean => true, meant = '' }: { takesBanks?: () => boolean; meant?: string } = {},
) {
  const funds = useBalance(coin)
  const banks = useBankAccounts()
  const sources = computed(() => listSources(coin(), funds.available.value, takesBanks() ? banks.accounts.value : []))
  /** Who comes from an account's page doesn't pay from another one because the bank hasn't answered. */
  const hasBankAnswered = computed(() => (meant ? banks.isKnown.value : banks.isSettled.value))
  const isKnown = computed(() => funds.available.value !== undefined && hasBankAnswered.value)

  const {
    chosen: source,
    key,
    isGone,
  } = useMeant(() => sources.value, 'id', {
    meant,
    // Another currency has other accounts; who comes back to the first finds the one that was meant.
    usual: all => all.find(({ id }) => id === meant) ?? (isKnown.value ? all[0] : undefined),
  })
  onOtherUnit(coin, () => (key.value = undefined))
  return {
    sources,
    source,
    chosen: key,
    /** The chosen account is closed, so nothing pays until the user has chosen another. */
    isGone: computed(() => isGone.value && isKnown.value),
    /** The account that was meant isn't known, so nothing pays until it is, or another one is chosen. */
    isMissing: computed(() => !source.value && banks.isSettled.value && !banks.isKnown.value),
    /** Decimals of an amount. */
    decimals: funds.decimals,
    accounts: banks.accounts,
    /** Tells whether all balances have come. */
    load: async () => (await Promise.all([funds.load(), banks.load()])).every(Boolean),
  }
}
