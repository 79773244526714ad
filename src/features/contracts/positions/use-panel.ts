import { computed, onScopeDispose, ref } from 'vue'
import { listen } from '@/host/events'
import { useRepeated } from '@/kit/repeat'
import { quotedName } from '@/market/contracts/names'
import { useContract } from '@/market/contracts/contract'
import { usePositions } from '@/trading/contracts/positions/positions'
import { useOrders } from '@/trading/contracts/orders/use-orders'
import { orderPlaced, ordersInDoubt } from '../order/ticket'
import { useFollowedOrder } from './follow-order'
import type { Scope } from '@/trading/contracts/positions/questions'

declare module '@/host/events' {
  interface AppEvents {
    /** Whoever sends the user here says what they shall see: 1 for their positions. */
    switchToPositionTab: { tab: number }
  }
}

/** While the record of the contract on screen is missing, "only this one" must not turn into "all". */
const noContract = -1

/** The user's open positions and orders, of the contract on screen or of all, and what has become of a new order. */
export function usePanel() {
  const contract = useContract()
  const tab = ref<'positions' | 'orders'>('positions')
  const isNarrow = ref(false)
  /** Lists, questions and requests all go by this. */
  const scope = computed((): Scope => ({
    contractId: isNarrow.value ? (contract.rules?.id ?? noContract) : undefined,
    symbol: quotedName(contract.symbol.toUpperCase()),
  }))

  const positions = usePositions(() => scope.value.contractId)
  const orders = useOrders(
    () => 'delegatingOrder',
    () => scope.value.contractId,
  )
  const renew = () => Promise.all([positions.renew(), orders.renew()])
  useRepeated(orders.renew, 5000)

  const counts = computed(() => ({
    positions: (positions.total.value ?? 0) - (positions.rows.value.length - positions.open.value.length),
    orders: orders.total.value ?? 0,
  }))

  const follow = useFollowedOrder(renew)
  onScopeDispose(
    orderPlaced.add(({ id, isLimit }) => {
      tab.value = isLimit ? 'orders' : 'positions'
      void renew()
      if (isLimit && contract.rules) void follow(id, contract.rules.id)
    }),
  )
  onScopeDispose(ordersInDoubt.add(renew))
  onScopeDispose(listen('switchToPositionTab', wanted => wanted.tab === 1 && (tab.value = 'positions')))

  return { tab, isNarrow, scope, positions, orders, counts, renew }
}
