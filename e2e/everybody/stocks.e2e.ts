import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const request = {
  direction: 'out',
  fromName: 'Zelvora',
  fromAccount: 'Lin',
  toName: 'Tiger Brokers',
  toAccount: 'U1234567',
}

lookAt('stocks', async page => {
  const records = await findInApp(page, 'put', 'take')
  await records.evaluate(({ put }, sent) => put?.('stockTransferSent', sent), { request, date: '2027/01/01' })
  return { 'pagesA/project/us/convert-stock': '?direction=out' }
})
