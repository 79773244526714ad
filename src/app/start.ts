import { followAddressBar } from '@/host/address-bar'
import { appEvents, followVisibility, showApp } from '@/host/lifecycle'
import { pages } from '@/host/pages'
import { defineRoutes, routeAt } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { titlePage } from '@/router/titles'
import { restoreContract } from '@/store/contract'
import { followExpiredLogin } from '@/store/session-life'
import { useSession } from '@/store/session'
import { restoreStock } from '@/store/stock'
import { linkedAddress } from './links'
import { allPages } from './pages'

/** The app's own events, in order: launch, show, then the first page. */
export function startApp(): void {
  defineRoutes(allPages, containerPath)
  followExpiredLogin()
  if (useSession().isLogin) void useSession().getUserInfo()

  appEvents.onShow(() => {
    restoreStock()
    restoreContract()
  })
  showApp()
  followVisibility()

  const first = linkedAddress(location.hash.slice(1))
  if (!first || !pages.relaunch(first)) pages.relaunch(containerPath)
  titlePage(routeAt(`/${pages.top()?.path}`))
  followAddressBar(address => linkedAddress(address) ?? `/${containerPath}`)
}
