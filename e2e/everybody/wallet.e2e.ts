/*
 * Hands lookAt the name 'wallet' with queries for order pages, and the assets tab to visit both
 * signed out and as lin. The ids of the bank records are looked up through the app's own api.
 */
import type { Page } from 'playwright-core'
import { lin } from '../harness.ts'
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const container = 'pages/project/index/index'
const assets = { paths: [container], options: { [container]: '?tab=personal' } }
const orders = 'pagesA/project/assets/order'

/** A transfer to another bank that has arrived, and one that is on its way. */
async function findBankRecords(page: Page): Promise<Record<string, string>> {
  const api = await findInApp(page, 'api')
  const [sent, coming] = await api.evaluate(async ({ fundFlowPage: list }) => {
    const reply = await list({ pageNum: 1, pageSize: 50 })
    // Takes the last matching row among the first 50.
    const find = (kind: number, status: number) =>
      reply?.result?.data.findLast(row => row.flowType === kind && row.status === status)
    // Type and id come from the same row: `find(2, 6)` leads to `type=2`, `find(1, 1)` to
    // `type=1`.
    return [find(2, 6), find(1, 1)].map(row => `?orderId=${row?.id}&type=${row?.flowType}&isBank=1`)
  })
  return { [`${orders}/orderDetailsBank`]: sent ?? '', [`${orders}/orderDetailsBankPending`]: coming ?? '' }
}

lookAt(
  'wallet',
  async page => ({
    [`${orders}/orderDetailsUS`]: '?order_type=position&holding=AAPL.US&market=US',
    ...(await findBankRecords(page)),
  }),
  { 'a visitor on the assets tab': assets, 'lin on the assets tab': { as: lin, ...assets } },
)
