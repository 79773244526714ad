import { $api } from '@/api'
import { everyPage } from '@/kit/every-page'
import { useLoaded } from '@/kit/loaded'
import { isUnderWay } from '@/money/bank/flows/flow'
import type { FundFlowRecord } from '@/money/bank/flows/records'

async function findUnfinished(accountIds: string) {
  const flows = await everyPage<FundFlowRecord>(
    async page => {
      const reply = await $api.fundFlowPage({ ...page, accountIds }, { isQuiet: true })
      return reply?.code === 200 ? reply : undefined
    },
    ({ id }) => id,
  )
  return flows && { code: 200, msg: '', result: flows.filter(isUnderWay) }
}

/** What is still on its way to an account or from it: were it closed, that money would arrive nowhere. */
export const useUnfinished = (accountNumber: () => string | undefined) =>
  useLoaded(findUnfinished, { of: accountNumber })
