/*
 * Hands lookAt the name 'stocks' with two queries, after putting a sent transfer into the app's
 * records. The order's query needs the id of a real order, so the app's own api is asked for one
 * from the history.
 */
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const request = {
  direction: 'out' as const,
  fromName: 'Zelvora',
  fromAccount: 'Lin',
  toName: 'Tiger Brokers',
  toAccount: 'U1234567',
}

lookAt('stocks', async page => {
  const records = await findInApp(page, 'records')
  await records.evaluate(({ put }, sent) => put('stockTransferSent', sent), { request, date: '2027/01/01' })
  const api = await findInApp(page, 'api')
  const orderId = await api.evaluate(async ({ stockorder: list }) => {
    const reply = await list({ pageNum: 1, pageSize: 1, queryType: 'history' })
    return reply?.result?.data[0]?.id
  })
  return {
    'pagesA/project/us/convert-stock': '?direction=out',
    'pagesA/project/us/orderdetail': `?orderId=${orderId}`,
  }
})
