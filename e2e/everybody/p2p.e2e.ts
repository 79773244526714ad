import type { C2CAdvert, C2CTradeOrder } from '../../src/features/p2p/records.ts'
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const folder = 'pagesA/project/C2C'

/** An offer, an order that waits for its payment, and a sale that was completed. */
lookAt('p2p', async page => {
  const api = await findInApp(page, 'c2corderlist', 'login')
  const { offer, open, sale } = await api.evaluate(async calls => {
    const ask = async (name: string, body: object) => {
      const reply = (await calls[name]?.(body)) as { result: unknown }
      return reply.result
    }
    const rows = async <Row>(name: string, body: object) =>
      ((await ask(name, { pageNum: 1, pageSize: 50, ...body })) as { data: Row[] }).data
    const offers = await rows<C2CAdvert>('shopOrderList', { type: 1, faitType: 'CNY', coin: 'USDT' })
    const offer = offers.find(({ shopName }) => shopName === 'Quiet Corner')
    const wish = { shopOrderId: offer?.orderNo, operType: 1, amount: '700', payType: 1 }
    const orders = await rows<C2CTradeOrder>('c2corderlist', { orderStatus: 1 })
    const sale = orders.find(({ userBuyOrSellStatus }) => userBuyOrSellStatus === 1)?.orderNo
    return { offer, open: await ask('c2cOrderCreate', wish), sale }
  })
  const records = await findInApp(page, 'put', 'take')
  await records.evaluate(({ put }, offer) => put?.('p2pOffer', offer), offer)
  return {
    [`${folder}/orderDetail`]: `?orderNo=${open}`,
    [`${folder}/progress/buy`]: `?orderNo=${open}`,
    [`${folder}/progress/cancel`]: `?orderNo=${open}`,
    [`${folder}/progress/order`]: `?orderNo=${open}`,
    [`${folder}/progress/sell`]: `?orderNo=${sale}`,
    [`${folder}/merchantDetails`]: `?shopId=${offer?.shopId}`,
  }
})
