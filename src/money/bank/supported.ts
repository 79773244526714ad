import { $api, type RequestOptions, type Sends } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { isBankCurrency } from '@/lib/currencies'

/** The bank's currencies, without those that the app can't open accounts in or pay. */
export async function findBankCurrencies(which: Sends<'supplyCoinList'>, options?: RequestOptions) {
  const reply = await $api.supplyCoinList(which, options)
  return reply?.code === 200 ? { ...reply, result: reply.result.filter(({ coin }) => isBankCurrency(coin)) } : reply
}

/** In which a further account can be opened. */
export const useAccountCurrencies = (shown: () => boolean) =>
  useLoaded((_: true, options) => findBankCurrencies({}, options), { shown, lifetime: 600_000 })
