import { computed, type Ref } from 'vue'
import { dec, type Figure } from '@/lib/decimal'
import { useContract } from '@/market/contracts/contract'
import {
  amountAt,
  capacityOf,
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
  const share = computed(() => (entry.percent && sizing.value ? amountAt(entry.percent, sizing.value) : undefined))
  const amount = computed(() => (entry.percent ? (share.value?.amount ?? '') : entry.amount))
  const margin = computed(() => sizing.value && marginOf(amount.value, sizing.value))
  return {
    side,
    sizing,
    amount,
    isCapped: computed(() => Boolean(share.value?.isCapped)),
    margin,
    /** The margin without what trial funds pay of it. */
    payment: computed(() => ownMargin(margin.value, sizing.value?.trial)),
    most: computed(() => sizing.value && largestAmount(sizing.value)),
    isPossible: computed(() => dec.isAtLeast(sizing.value && capacityOf(sizing.value), 1)),
  }
}

export type FormSide = ReturnType<typeof useSide>
