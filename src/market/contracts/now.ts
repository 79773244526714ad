import { computed } from 'vue'
import { onPageShow } from '@/host/page'
import { amountText, fixedText } from '@/lib/amounts'
import { priceText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { useConnection } from '@/store/connection'
import { usePricing } from '@/store/pricing'
import { useContract } from './contract'

/** What the contract on screen costs at this moment, as it is written; on a lost line nobody knows. */
export function useContractNow() {
  const contract = useContract()
  const connection = useConnection()
  const pricing = usePricing()
  void pricing.loadRate()
  onPageShow(() => pricing.loadRate())

  /** With all the decimals of the contract's prices. */
  const inFull = (price: Figure): string => {
    const decimals = contract.rules?.pricePrecision
    return decimals === undefined ? amountText(price) : fixedText(price, decimals)
  }
  const known = (figure: Figure) => (connection.isLive ? figure : undefined)
  return {
    inFull,
    price: computed(() => inFull(known(contract.lastPrice))),
    mark: computed(() => inFull(known(contract.markPrices[contract.symbol]))),
    /** Since a day ago, in percent. */
    change: computed(() => dec.mul(known(contract.change), 100)),
    /** In the currency in which the user reads prices. */
    worth: computed(() => priceText(pricing.coin, dec.mul(known(contract.lastPrice), pricing.rate))),
  }
}
