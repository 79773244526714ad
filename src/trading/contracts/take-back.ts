import { $api } from '@/api'
import { useTakeBack } from '../take-back'
import { tellPositionsChange } from './positions/changes'
import type { ContractOrder, ContractPosition } from './records'

/** Cancels an open order. */
export const useCancelOrder = (changed: () => unknown) =>
  useTakeBack<ContractOrder>(
    ({ id, Entruid, contractId }) => $api.cancelOrder({ orderIdStr: Entruid || id, contractSymbolId: contractId }),
    ({ id }) => id,
    ['ct.orderCancelSuccess', 'ct.cancelUnknown'],
    () => {
      tellPositionsChange()
      changed()
    },
  )

/** Takes away the prices at which a position is closed by itself. */
export const useResetProtection = (changed: () => unknown) =>
  useTakeBack<ContractPosition>(
    ({ positionId }) => $api.resetOtoPosition({ positionId }),
    ({ positionId }) => positionId,
    ['ct.ctNew.resetTPnSLSuccess', 'ct.protectionUnknown'],
    changed,
  )
