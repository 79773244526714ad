import { watch } from 'vue'
import { followAddressBar } from '@/host/address-bar'
import { appEvents, followVisibility, showApp } from '@/host/lifecycle'
import { pages } from '@/host/pages'
import { onSocketOpen, startSocket } from '@/market/feed'
import { followUserFrames } from '@/market/user-frames'
import { defineRoutes, routeAt } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { titlePage } from '@/router/titles'
import { restoreContract } from '@/store/contract'
import { followExpiredLogin } from '@/store/session-life'
import { useSession } from '@/store/session'
import { useSettings } from '@/store/settings'
import { restoreStock } from '@/store/stock'
import { shownAddress } from './link-rules'
import { openLinkedPage } from './links'
import { allPages } from './pages'

function launch(): void {
  followExpiredLogin()
  followUserFrames()
  if (useSession().isLogin) void useSession().getUserInfo()
}

function show(): void {
  restoreStock()
  restoreContract()
  startSocket()
}

function followTitle(): void {
  watch([() => pages.top()?.path, () => useSettings().currentLanguage], ([path]) => titlePage(routeAt(`/${path}`)), {
    immediate: true,
  })
}

/** The app's own events come in this order: launch, show, then the first page. */
export function startApp(): void {
  defineRoutes(allPages, containerPath)
  launch()
  appEvents.onShow(show)
  appEvents.onHide(onSocketOpen)
  showApp()
  followVisibility()

  if (!openLinkedPage(location.hash.slice(1))) pages.relaunch(containerPath)
  followAddressBar(shownAddress, openLinkedPage)
  followTitle()
}
