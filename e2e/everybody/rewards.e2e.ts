/*
 * Checks the rewards pages; the detail page gets the id of the first GOODS coupon among those
 * listed with status 0.
 */
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

/** Goods that can still be sent somewhere. */
lookAt('rewards', async page => {
  const api = await findInApp(page, 'api')
  const id = await api.evaluate(async ({ userCouponList }) => {
    const reply = await userCouponList({ pageNum: 1, pageSize: 50, status: 0 })
    return reply?.result?.data.find(({ type }) => type === 'GOODS')?.id
  })
  return { 'pagesA/project/reward/goodsDetail': `?id=${id}` }
})
