/*
 * Loads either the hot US shares or the contracts and brings both into the row shape `Found`. Each
 * source offers its rows and a load that tells whether it succeeded, so useListings can keep the
 * state without knowing which source it has. Contract rows are also recomputed as quotes arrive,
 * whereas share rows keep the prices of their last load.
 */
import { computed, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { dec } from '@/lib/decimal'
import { selectContract, useContract } from '@/market/contracts/contract'
import type { ContractSymbol } from '@/market/contracts/records'
import { useChannels } from '@/market/use-channels'
import { switchTabbar } from '@/router/tabs'
import type { Found } from './search'

/**
 * The contract is selected before the tab changes, so the trade page opens on it.
 */
function trade(record: ContractSymbol): void {
  selectContract(record)
  switchTabbar({ tab: 'trade' })
}

/** Contracts take their newest price from the feed; one without a price there keeps what the list said. */
function useContracts() {
  const contract = useContract()
  const records = shallowRef<ContractSymbol[]>([])
  useChannels(['rate_symbol_all'])

  const rows = computed(() =>
    records.value.map((record): Found => {
      // In lower case this is also the key of the quotes: base BTC and quote USDT look up btcusdt.
      const title = `${record.base}${record.quote ?? ''}`
      const live = contract.quotes[title.toLowerCase()]
      // Price and change are taken from the same source, never mixed. The feed's change is a
      // fraction, so 0.0125 becomes 1.25, while the list's rate is used as it comes.
      const [price, change] = live?.price ? [live.price, dec.mul(live.change, 100)] : [record.closePrice, record.rate]
      // Hands on the price and change of the row, so that trading starts from what the user has
      // just seen.
      const open = () => trade({ ...record, closePrice: price, rate: change })
      return { key: title, title, names: [title, record.symbol ?? ''], price, change, open }
    }),
  )
  async function load(): Promise<boolean> {
    const reply = await $api.contractSymbolList({ pageNum: 1, pageSize: 100 })
    // Any other reply leaves the earlier records in place.
    if (reply?.code === 200) records.value = rowsOf(reply.result)
    return reply?.code === 200
  }
  return { rows, load }
}

function useShares() {
  const rows = shallowRef<Found[]>([])
  async function load(): Promise<boolean> {
    const reply = await $api.getHotStock({ market: 'US' })
    if (reply?.code !== 200) return false
    rows.value = reply.result.map(({ symbol, name, lastPrice, changeRate }) => {
      return { key: symbol, title: name, names: [name, symbol], price: lastPrice, change: dec.mul(changeRate, 100) }
    })
    return true
  }
  return { rows, load }
}

/** The hot US shares, or the contracts. */
export function useListings(showsShares: boolean) {
  // Decided once per call. Only the contracts subscribe to the price channel, so a list of shares
  // opens no feed.
  const { rows, load: ask } = showsShares ? useShares() : useContracts()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  async function load(): Promise<void> {
    state.value = 'loading'
    state.value = (await ask()) ? 'ready' : 'failed'
  }
  // The first load starts unasked and isn't awaited, so the caller receives empty rows in the
  // state 'loading'; the returned load serves to try again.
  void load()
  return { rows, state, load }
}
