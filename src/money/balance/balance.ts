import { computed, type MaybeRefOrGetter, onScopeDispose, shallowRef, toValue, watch } from 'vue'
import { $api, type RequestOptions } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { dec } from '@/lib/decimal'
import { forThisLogin } from '@/store/session'
import type { AssetAccountType, AvailableBalance } from './records'

const retryEvery = 5000

/**
 * What the user can spend of one coin in one account. It is asked anew whenever the page is shown, and again and again
 * while it could not be had; of another coin or account nothing stays, and what has not arrived is unknown and not zero.
 */
export function useBalance(coin: MaybeRefOrGetter<string>, account: MaybeRefOrGetter<AssetAccountType> = 'FUNDS') {
  const record = shallowRef<AvailableBalance>()
  const latest = useLatest()

  /** Tells whether the balance has come. */
  async function ask(options?: RequestOptions): Promise<boolean> {
    const wanted = { account: toValue(account), symbol: toValue(coin) }
    if (!wanted.symbol) return false
    const reply = (await latest(forThisLogin($api.symbolAvailableBalance(wanted, options))))?.answer
    if (reply?.code !== 200 || !reply.result) return false
    record.value = reply.result
    return true
  }
  const load = () => ask()
  useRepeated(() => record.value ?? ask({ isQuiet: true }), retryEvery)

  watch([() => toValue(coin), () => toValue(account)], () => {
    record.value = undefined
    void load()
  })
  onPageShow(load)
  // A part of the page that comes later has missed its showing.
  if (usePage().isShown) void load()
  onScopeDispose(() => (record.value = undefined))

  const available = computed(() => dec.plain(record.value?.availableBalance ?? record.value?.balance))
  return {
    available,
    /** The most that may leave the account, where the platform sets a limit below the balance. */
    most: computed(() => dec.min(available.value, record.value?.maxWithdrawalAmount ?? available.value)),
    /** Decimals of an amount; eight until it is known. */
    decimals: computed(() => record.value?.precision ?? 8),
    load,
  }
}
