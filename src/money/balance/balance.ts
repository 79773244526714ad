import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec } from '@/lib/decimal'
import type { AssetAccountType } from './records'

/**
 * What the user can spend of one coin in one account. Of another coin or account nothing stays, and what has not arrived
 * is unknown and not zero.
 */
export function useBalance(coin: MaybeRefOrGetter<string>, account: MaybeRefOrGetter<AssetAccountType> = 'FUNDS') {
  const found = useLoaded((place, options) => $api.symbolAvailableBalance(place, options), {
    of: () => (toValue(coin) ? { account: toValue(account), symbol: toValue(coin) } : undefined),
  })
  const record = found.answer
  // Of what the user has nothing, the platform may say nothing more.
  const available = computed(() => {
    if (record.value === undefined) return undefined
    return dec.plain(record.value?.availableBalance) ?? dec.plain(record.value?.balance) ?? '0'
  })
  return {
    available,
    /** The most that may leave the account, where the platform sets a limit below the balance. */
    most: computed(() => dec.min(available.value, dec.plain(record.value?.maxWithdrawalAmount) ?? available.value)),
    /** Decimals of an amount; eight until it is known. */
    decimals: computed(() => record.value?.precision ?? 8),
    /** Tells whether the balance has come. */
    load: async (): Promise<boolean> => (await found.load()) !== undefined,
  }
}
