import { computed } from 'vue'
import { amountText, fixedText } from '@/lib/amounts'
import type { Figure } from '@/lib/decimal'
import { useStill } from '@/trading/book/still'
import { quotedName } from '@/market/contracts/names'
import { useContract } from '@/market/contracts/contract'
import { decimalsOf } from '@/trading/contracts/order-amounts'
import { contractsKey, contractUnit } from '@/trading/contracts/unit'
import { useConnection } from '@/store/connection'
import { t } from '@/i18n'
import { priceSteps } from './levels'

/** What is offered for the contract on screen, and how it is written. On a lost line nobody knows. */
export function useOffers() {
  const contract = useContract()
  const connection = useConnection()
  const { shown, hold, release } = useStill(
    () => (connection.isLive ? contract.book : {}),
    () => [contract.symbol, contract.bookStep, connection.isLive],
  )

  const steps = computed(() => (contract.rules ? priceSteps(contract.rules.pricePrecision) : []))
  const step = computed({
    get: () => contract.bookStep,
    set: place => contract.chooseBookStep(place),
  })
  const stepText = computed(() => steps.value[step.value])

  return {
    book: shown,
    hold,
    release,
    steps,
    step,
    stepText,
    priceText: (price: Figure) =>
      stepText.value === undefined ? amountText(price) : fixedText(price, decimalsOf(stepText.value)),
    unitName: computed(() => {
      if (contractUnit.value === 'CONTRACT') return t(contractsKey)
      return contractUnit.value === 'BASE' ? quotedName(contract.base) : contract.quote
    }),
    last: computed(() => {
      const price = connection.isLive ? contract.price : undefined
      const decimals = contract.rules?.pricePrecision
      return decimals === undefined ? amountText(price) : fixedText(price, decimals)
    }),
  }
}
