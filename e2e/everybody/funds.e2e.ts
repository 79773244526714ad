import { lookAt } from './pages.ts'

lookAt('funds', {
  'pagesA/project/assets/withdrawQx': '?symbol=USDT',
  'pagesA/project/assets/withdrawQxUser': '?symbol=USDT',
})
