import { lin } from '../harness.ts'
import { lookAt } from './pages.ts'

const container = 'pages/project/index/index'
const assets = { paths: [container], options: { [container]: '?tab=personal' } }

const options = {
  'pagesA/project/assets/order/orderDetailsUS': '?order_type=position&holding=AAPL.US&market=US',
}
lookAt('wallet', options, { 'a visitor on the assets tab': assets, 'lin on the assets tab': { as: lin, ...assets } })
