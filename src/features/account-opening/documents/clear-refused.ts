import { $api, type ApiResponse } from '@/api'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { drawnOrders } from '../fees/drawn-orders'
import { nothingSent } from '../sending'
import { askStanding } from '../standing'

/**
 * Makes room for another application after a refusal. What was paid for the refused one doesn't pay for the next, unless
 * the platform says that a fee is still unused.
 */
export async function clearRefused(): Promise<ApiResponse<unknown> | undefined> {
  const options = { ...inTime(), isQuiet: true }
  const standing = await askStanding(options)
  if (standing?.code !== 200) return nothingSent(t('accountOpening.unreachable'))
  const { application, hasPaid } = standing.result
  if (application.status === 4 && hasPaid === false) drawnOrders.forget()
  return $api.clearOpenCustomerInfo({}, options)
}
