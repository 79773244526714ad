import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { amountText, fixedText } from '@/lib/amounts'
import type { Figure } from '@/lib/decimal'
import { quotedName } from '@/market/contracts/amounts'
import { useContract } from '@/market/contracts/contract'
import { decimalsOf } from '@/market/contracts/order-amounts'
import type { DepthBook } from '@/market/contracts/records'
import { contractsKey, contractUnit } from '@/market/contracts/unit'
import { useConnection } from '@/store/connection'
import { t } from '@/i18n'
import { priceSteps } from './levels'

/** Longer than a browser takes from a lifted finger to the tap. */
const tapTime = 300

/** What is offered for the contract on screen, and how it is written. On a lost line nobody knows. */
export function useOffers() {
  const contract = useContract()
  const connection = useConnection()
  const held = shallowRef<DepthBook>()
  let releasing: ReturnType<typeof setTimeout> | undefined

  /** From the touch to the tap the book stands still: a price must not move away under the finger. */
  function hold(): void {
    clearTimeout(releasing)
    held.value = contract.book
  }
  function release(): void {
    clearTimeout(releasing)
    releasing = setTimeout(letGo, tapTime)
  }
  const letGo = () => void (held.value = undefined)
  watch([() => contract.symbol, () => contract.bookStep], letGo, { flush: 'sync' })
  onScopeDispose(() => clearTimeout(releasing))

  const steps = computed(() => (contract.rules ? priceSteps(contract.rules.pricePrecision) : []))
  const step = computed({
    get: () => contract.bookStep,
    set: place => contract.chooseBookStep(place),
  })
  const stepText = computed(() => steps.value[step.value])

  return {
    book: computed(() => (connection.isLive ? (held.value ?? contract.book) : {})),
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
