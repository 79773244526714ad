import { shallowRef } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSubmit } from '@/kit/submit'
import type { ContractOrder, ContractPosition } from '@/market/contracts/records'

/** Sends one request at a time. Whatever its outcome, and above all without one, the list is told to load anew. */
function useTakeBack<Row>(
  send: (row: Row) => Promise<ApiResponse<null> | undefined>,
  /** Keys of what the user reads when it was carried out, and when nobody knows. */
  [done, unknown]: [string, string],
  changed: () => unknown,
) {
  const busyWith = shallowRef<Row>()
  const { run } = useSubmit(
    async (row: Row) => {
      busyWith.value = row
      const reply = await send(row)
      busyWith.value = undefined
      return reply
    },
    {
      onUnknown() {
        showToast(t(unknown), { duration: 4000 })
        changed()
      },
    },
  )

  async function takeBack(row: Row): Promise<void> {
    const reply = await run(row)
    if (!reply) return
    if (reply.code === 200) showToast(t(done), { icon: 'success', duration: 3000 })
    else showToast(reply.msg || t('nt.requestFailed'), { duration: 3000 })
    changed()
  }
  return { run: takeBack, isBusyWith: (row: Row) => busyWith.value === row }
}

/** Cancels an open order. */
export const useCancelOrder = (changed: () => unknown) =>
  useTakeBack<ContractOrder>(
    ({ id, Entruid, contractId }) => $api.cancelOrder({ orderIdStr: Entruid ?? id, contractSymbolId: contractId }),
    ['ct.orderCancelSuccess', 'ct.cancelUnknown'],
    changed,
  )

/** Takes away the prices at which a position is closed by itself. */
export const useResetProtection = (changed: () => unknown) =>
  useTakeBack<ContractPosition>(
    ({ positionId }) => $api.resetOtoPosition({ positionId }),
    ['ct.ctNew.resetTPnSLSuccess', 'ct.protectionUnknown'],
    changed,
  )
