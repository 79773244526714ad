import { computed } from 'vue'
import { useConnection } from '@/store/connection'
import { pairOf } from '@/market/contracts/names'
import { useContract } from './contract'

/**
 * The prices of any contract, such as "E-BTC-USDT", while the page holds the contract channels. On a lost line there are
 * none: nobody may take an old price for the present one.
 */
export function useLivePrices(contractName: () => string) {
  const contract = useContract()
  const connection = useConnection()
  const symbol = computed(() => pairOf(contractName()).symbol)
  return {
    last: computed(() => {
      if (!connection.isLive) return undefined
      return contract.quotes[symbol.value]?.price ?? (symbol.value === contract.symbol ? contract.price : undefined)
    }),
    /** Follows the price of the coin itself. */
    mark: computed(() => (connection.isLive ? contract.markPrices[symbol.value] : undefined)),
  }
}
