/*
 * Checks the p2p pages with real records of the sandbox. It picks an offer by its shop's name,
 * opens an order on it and finds an earlier sale, then puts their numbers into the addresses.
 */
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const folder = 'pagesA/project/C2C'

/** An offer, an order that waits for its payment, and a sale that was completed. */
lookAt('p2p', async page => {
  const api = await findInApp(page, 'api')
  const { offer, open, sale } = await api.evaluate(async ({ shopOrderList, c2corderlist, c2cOrderCreate }) => {
    const all = { pageNum: 1, pageSize: 50 }
    const offers = await shopOrderList({ ...all, type: 1, faitType: 'CNY', coin: 'USDT' })
    const offer = offers!.result!.data.find(({ shopName }) => shopName === 'Quiet Corner')!
    // The orders are listed before the new one is made, so `sale` can't turn out to be that one.
    const orders = await c2corderlist({ ...all, orderStatus: 1 })
    const sale = orders?.result?.data.find(({ userBuyOrSellStatus }) => userBuyOrSellStatus === 1)?.orderNo
    // The reply's result is the new order's number, which four of the addresses share.
    const open = await c2cOrderCreate({ shopOrderId: offer.orderNo, operType: 1, amount: '700', payType: 1 })
    return { offer, open: open?.result, sale }
  })
  const records = await findInApp(page, 'records')
  // The offer goes into the app's records too, beside the shop's id in the address.
  await records.evaluate(({ put }, offer) => put('p2pOffer', offer), offer)
  return {
    [`${folder}/orderDetail`]: `?orderNo=${open}`,
    [`${folder}/progress/buy`]: `?orderNo=${open}`,
    [`${folder}/progress/cancel`]: `?orderNo=${open}`,
    [`${folder}/progress/order`]: `?orderNo=${open}`,
    [`${folder}/progress/sell`]: `?orderNo=${sale}`,
    [`${folder}/merchantDetails`]: `?shopId=${offer?.shopId}`,
  }
})
