import { pages } from '@/host/pages'
import { inTime } from '@/kit/patience'
import { gotoService } from '@/kit/services'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useSession } from '@/store/session'

const login = (targetPage?: string) => router.push({ name: 'login', params: { targetPage } })

/** For things that need an account. */
const asUser = (open: () => unknown, targetPage?: string) => () => (useSession().isLogin ? open() : login(targetPage))

export const isVerified = (): boolean => useSession().isLogin && useSession().hasPrimaryAuth
export const loadVerification = (): unknown => useSession().getUserAuthInfo()

/** Somebody whose verification isn't known must not be sent to do it again: the stocks' own page asks for what is missing. */
async function openStockAccount(): Promise<void> {
  const session = useSession()
  const place = pages.top()?.id
  const isKnown = session.hasPrimaryAuth || Boolean(await session.getUserAuthInfo(inTime()))
  if (pages.top()?.id !== place) return
  if (isKnown && !session.hasPrimaryAuth) router.push({ name: 'realName' })
  else switchTabbar({ tab: 'us' })
}

/** Back to where the reader came from, or home when the page stands alone. */
const back = () => (pages.stack.length > 1 ? pages.back() : switchTabbar({ tab: 'index' }))

type Goal =
  | 'back'
  | 'home'
  | 'stocks'
  | 'usStocks'
  | 'verified'
  | 'bank'
  | 'deposit'
  | 'swap'
  | 'p2p'
  | 'p2pMember'
  | 'card'
  | 'stockFees'
  | 'agent'
  | 'download'
  | 'service'

/** Where the buttons of these pages lead. Most ask for a login first. */
export const goals: Record<Goal, () => unknown> = {
  back,
  home: () => switchTabbar({ tab: 'index' }),
  stocks: () => switchTabbar({ tab: 'us' }),
  usStocks: () => switchTabbar({ tab: 'us', params: { market: 'US' } }),
  verified: asUser(openStockAccount),
  bank: asUser(() => switchTabbar({ tab: 'bank' })),
  deposit: asUser(() => router.push({ name: 'symbol', params: { targetPage: 'addCapital' } })),
  swap: () => router.push({ name: 'swap', params: { nowsymbol: 'USD' } }),
  p2p: () => router.push({ name: 'buy', params: { type: 'c2c' } }),
  p2pMember: asUser(() => router.push({ name: 'buy', params: { type: 'c2c' } }), 'buy'),
  card: () => router.push({ name: 'buy' }),
  stockFees: () => router.push({ name: 'fee' }),
  agent: () => router.push({ name: 'agent' }),
  download: () => router.push({ name: 'download' }),
  service: gotoService,
}
