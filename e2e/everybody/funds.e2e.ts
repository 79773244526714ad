import { lookAt } from './pages.ts'

lookAt('funds', {
  'pagesA/project/assets/symbol': '?targetPage=addCapital',
  'pagesA/project/assets/symbolWithdraw': '?targetPage=withdraw',
  'pagesA/project/assets/network': '?symbol=USDC&targetPage=addCapital',
  'pagesA/project/assets/addCapital': '?symbol=XRP&network=XRP&arriveTime=2',
  'pagesA/project/assets/withdrawQx': '?symbol=USDT',
  'pagesA/project/assets/withdrawQxUser': '?symbol=USDT',
})
