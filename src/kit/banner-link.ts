import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'

const tabPages: Record<string, string | undefined> = {
  '/pages/project/index/index': 'index',
  '/pagesA/project/trade/index': 'trade',
  '/pagesA/project/personal/index': 'personal',
  '/pagesA/project/us/index': 'us',
  '/pages/project/market/index': 'market',
}

/** Where a banner of the platform leads: to a web page, or within the app, which only users see. */
export function followBannerLink(link = ''): void {
  const web = link.replace(/^\s*(?=www\.)/i, 'https://')
  if (!link) return
  if (/^https?:\/\//i.test(web)) router.push({ name: 'webView', params: { url: web } })
  else if (!storage.get('token')) router.push({ name: 'login' })
  else if (tabPages[link]) switchTabbar({ tab: tabPages[link] })
  else pages.open(link)
}
