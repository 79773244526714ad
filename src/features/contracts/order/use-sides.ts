import { computed, type Ref } from 'vue'
import { dec, type Figure } from '@/lib/decimal'
import { useContract } from '@/market/contracts/contract'
import {
  capacityOf,
  contractsAt,
  contractsIn,
  largestAmount,
  marginOf,
  ownMargin,
  type Sizing,
} from '@/trading/contracts/order-amounts'
import type { ContractRules, Side } from '@/market/contracts/records'
import { contractUnit } from '@/trading/contracts/unit'
import type { OrderCoupon } from '@/money/coupons/order-coupon'
import { leverageOf } from './leverage'
import { trialOf } from './placing'

interface Entry {
  amount: string
  percent: number
  coupon?: OrderCoupon
}

interface Means {
  price: Ref<Figure>
  balance: Ref<Figure>
}

/** What an entry means on one side of the contract: how much is ordered and possible, and what it costs. */
export function useSide(side: Side, entry: Entry, { price, balance }: Means) {
  const contract = useContract()
  const sizing = computed<(Sizing & { rules: ContractRules }) | undefined>(
    () =>
      contract.rules && {
        rules: contract.rules,
        unit: contractUnit.value,
        price: price.value,
        balance: balance.value,
        leverage: leverageOf(side),
        trial: trialOf(entry.coupon),
      },
  )
  const share = computed(() => (entry.percent && sizing.value ? contractsAt(entry.percent, sizing.value) : undefined))
  /** A share of what is possible is a number of contracts, in whatever unit the user types. */
  const order = computed(() => {
    if (!sizing.value) return undefined
    if (!entry.percent) return { amount: entry.amount, sizing: sizing.value }
    return { amount: share.value?.contracts ?? '', sizing: { ...sizing.value, unit: 'CONTRACT' as const } }
  })
  const contracts = computed(() => order.value && contractsIn(order.value.amount, order.value.sizing))
  const margin = computed(() => sizing.value && marginOf(contracts.value, sizing.value))
  return {
    side,
    sizing,
    order,
    contracts,
    isCapped: computed(() => Boolean(share.value?.isCapped)),
    margin,
    /** The margin without what trial funds pay of it. */
    payment: computed(() => ownMargin(margin.value, sizing.value?.trial)),
    most: computed(() => sizing.value && largestAmount(sizing.value)),
    isPossible: computed(() => dec.isAtLeast(sizing.value && capacityOf(sizing.value), 1)),
  }
}

export type FormSide = ReturnType<typeof useSide>
