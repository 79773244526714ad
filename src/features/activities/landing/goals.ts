import { gotoService } from '@/kit/services'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useSession } from '@/store/session'
import type { Goal } from './landings'

const login = (targetPage?: string) => router.push({ name: 'login', params: { targetPage } })

/** For things that need an account. */
const asUser = (open: () => unknown, targetPage?: string) => () => (useSession().isLogin ? open() : login(targetPage))

/** Somebody whose verification isn't known yet must not be sent to do it again. */
async function openStockAccount(): Promise<void> {
  const session = useSession()
  if (!session.hasPrimaryAuth && !(await session.getUserAuthInfo())) return
  if (session.hasPrimaryAuth) switchTabbar({ tab: 'us' })
  else router.push({ name: 'realName' })
}

const page =
  (name: string, params = {}) =>
  () =>
    router.push({ name, params })
const tab = (name: string) => () => switchTabbar({ tab: name })

const goals: Record<Goal, () => unknown> = {
  verified: asUser(openStockAccount),
  stocks: tab('us'),
  home: tab('index'),
  swap: page('swap', { nowsymbol: 'USD' }),
  p2p: page('buy', { type: 'c2c' }),
  p2pMember: asUser(page('buy', { type: 'c2c' }), 'buy'),
  deposit: asUser(page('symbol', { targetPage: 'addCapital' })),
  bank: asUser(tab('bank')),
  card: page('buy'),
  licences: page('aboutLicense'),
  stockFees: page('fee'),
  agent: page('agent'),
  service: gotoService,
  download: page('download'),
}

export const goTo = (goal: Goal): unknown => goals[goal]()
