/*
 * Gives the order book of the current contract in a form ready to show: sorted levels, merging
 * steps, and functions that write prices and amounts. It is all derived from the contract, the
 * connection and the chosen unit, so a change in one of them carries through.
 */
import { computed } from 'vue'
import { amountText, fixedText } from '@/lib/amounts'
import { useContract } from '@/market/contracts/contract'
import { useConnection } from '@/store/connection'
import { buyerShare, type Writing } from '@/trading/book/offers'
import { decimalsOf } from '@/trading/contracts/order-amounts'
import { contractUnit, unitLabel } from '@/trading/contracts/unit'
import { levelsOf, offerText, priceSteps } from './levels'

/** What is offered for the contract on screen, and how it is written. On a lost line nobody knows. */
export function useOffers() {
  const contract = useContract()
  const connection = useConnection()
  // A lost connection empties both sides instead of leaving old offers on screen.
  const levels = computed(() => levelsOf(connection.isLive ? contract.book : {}))

  const steps = computed(() => (contract.rules ? priceSteps(contract.rules.pricePrecision) : []))
  // An index into `steps`, not a price; the contract's store keeps it.
  const step = computed({
    get: () => contract.bookStep,
    set: place => contract.chooseBookStep(place),
  })
  const write = computed((): Writing => {
    // Undefined until the rules are there, or when the index lies beyond the steps; prices are
    // then written without fixed decimals.
    const stepText = steps.value[step.value]
    return {
      price: price => (stepText === undefined ? amountText(price) : fixedText(price, decimalsOf(stepText))),
      amount: level => offerText(level, contractUnit.value, contract.rules?.multiplier),
    }
  })

  return {
    levels,
    write,
    steps,
    step,
    unitName: computed(() => unitLabel(contractUnit.value, contract)),
    buyers: (most: number) => buyerShare(levels.value, 2, most),
    last: computed(() => {
      const price = connection.isLive ? contract.lastPrice : undefined
      const decimals = contract.rules?.pricePrecision
      return decimals === undefined ? amountText(price) : fixedText(price, decimals)
    }),
  }
}
