/*
 * Starts the app: routes and tabs are set up, then stored choices are restored and listeners
 * attached, and only then is a first page opened. That page is the one from before a reload, else
 * the one the address names, else the tabs. The address bar and the title are followed last, when
 * the first page has been chosen.
 */
import { watch } from 'vue'
import { resumeCheckout } from '@/features/exchange'
import { followAddressBar, pageBeforeReload } from '@/host/address-bar'
import { listen } from '@/host/events'
import { appEvents, followVisibility, showApp } from '@/host/lifecycle'
import { storeLanguage } from '@/host/language'
import { followOpenedLinks } from '@/host/opened-links'
import { lockOrientation } from '@/host/orientation'
import { pages } from '@/host/pages'
import { startPush } from '@/host/push'
import { refuseSecondTaps } from '@/host/second-taps'
import { followContractFrames } from '@/market/contracts/feed'
import { getChannelId } from '@/kit/channel'
import { renewConnection, startSocket } from '@/market/feed'
import { followUserFrames } from '@/market/user-frames'
import { unanswered } from '@/money/order/unanswered'
import { shownAddress } from '@/router/links'
import { defineRoutes, routeAt } from '@/router/router'
import { containerPath, tabScreens } from '@/router/tabs'
import { titlePage } from '@/router/titles'
import { restoreContract } from '@/market/contracts/contract'
import { followExpiredLogin } from '@/store/expired-login'
import { useSession } from '@/store/session'
import { useSettings } from '@/store/settings'
import { restoreStock } from '@/market/stocks/stock'
import './inside'
import { handleDeepLink, openAlone, openLinkedPage } from './links'
import { followOtherTabs } from './other-tabs'
import { allPages, allTabs } from './pages'

function launch(): void {
  storeLanguage()
  restoreStock()
  restoreContract()
  followExpiredLogin()
  followOtherTabs()
  followUserFrames()
  followContractFrames()
  void getChannelId()
  void followOpenedLinks(handleDeepLink)
  unanswered.findLost()
  unanswered.followOtherTabs()
  listen('update_login_status', unanswered.findLost)
  // Without a login there is no user to ask about.
  if (useSession().isLogin) void useSession().getUserInfo()
}

function show(): void {
  void lockOrientation('portrait-primary')
  startSocket()
  void startPush()
}

/**
 * The language is watched only to set the title again when it changes; the callback uses the path
 * alone. `immediate` covers the page that was chosen before the watch began.
 */
function followTitle(): void {
  watch([() => pages.top()?.path, () => useSettings().currentLanguage], ([path]) => titlePage(routeAt(`/${path}`)), {
    immediate: true,
  })
}

/** The app's own events come in this order: launch, show, then the first page. */
export function startApp(): void {
  // Comes first because `openLinkedPage` looks pages up in the router.
  defineRoutes(allPages, containerPath)
  Object.assign(tabScreens, allTabs)
  launch()
  // Both handlers are attached before `showApp` is called.
  appEvents.onShow(show)
  appEvents.onHide(renewConnection)
  showApp()
  followVisibility()
  refuseSecondTaps()

  const before = pageBeforeReload()
  // After a reload `openAlone` skips the `linked` check that an address from outside must pass. A
  // hash `#/pagesA/error/index?type=404` is handed on as `/pagesA/error/index?type=404`.
  const hasPage = before === undefined ? openLinkedPage(location.hash.slice(1)) : openAlone(before)
  // Both ways give false for a page they don't open, and the tabs take its place.
  if (!hasPage) pages.relaunch(containerPath)
  resumeCheckout()
  followAddressBar(shownAddress, openLinkedPage)
  followTitle()
}
