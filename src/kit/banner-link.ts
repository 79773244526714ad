import { signedIn } from '@/host/signed-in'
import { followLink } from '@/router/links'
import { router } from '@/router/router'
import { switchTabbar, type TabSwitchRequest } from '@/router/tabs'

const tabPages: Record<string, TabSwitchRequest['tab'] | undefined> = {
  '/pages/project/index/index': 'index',
  '/pagesA/project/trade/index': 'trade',
  '/pagesA/project/personal/index': 'personal',
  '/pagesA/project/us/index': 'us',
  '/pages/project/market/index': 'market',
}

/** Where a banner of the platform leads: to a web page, which learns no login, or within the app, which only users see. */
export function followBannerLink(link = ''): void {
  const web = link.replace(/^\s*(?=www\.)/i, 'https://')
  if (!link) return
  if (/^https?:\/\//i.test(web)) router.push({ name: 'publicWebView', params: { url: encodeURIComponent(web) } })
  else if (!signedIn.token) router.push({ name: 'login' })
  else if (tabPages[link]) switchTabbar({ tab: tabPages[link] })
  else followLink(link)
}
