import { helpArticles, helpCenter } from '@/config'
import { currentLocale, t } from '@/i18n'
import type { RouteName, Routes } from '@/router/pages'
import { type NavTarget, router } from '@/router/router'
import { switchTabbar, type TabSwitchRequest } from '@/router/tabs'
import { useSession } from '@/store/session'

/** What a service menu leads to beside routes: tabs, and services that need more than a route. */
type ServiceWord = TabSwitchRequest['tab'] | 'support' | 'faq' | 'charge' | 'withdraw'

export interface ServiceMenuEntry {
  /** An address stands for a service that is still to come. */
  path: RouteName | ServiceWord | `${string}/${string}`
  /** The entry's label; titles the page of a service that is still to come. */
  name?: string
  params?: Routes[RouteName]
}

const tabs = ['personal', 'market', 'trade', 'us', 'bank', 'currencyExchange'] as const
const partnerPages = ['invite', 'kol', 'agent']

/** Shows a web page inside the app. */
export function openUrl(address: string, title = t('ct.helpCenterHeader')): void {
  if (address) router.push({ name: 'webView', params: { url: address, title } })
}

/** Opens the chat with customer service. */
export function gotoService(): void {
  const title = t('ct.customerServiceHeader')
  router.push({ name: 'webView', params: { url: 'static/serve', showRightTop: 1, title } })
}

/** The help centre's article on a subject, or its home page. */
export function helpAddress(subject = ''): string {
  const language = currentLocale() === 'en' ? 'en' : 'zh'
  const article = helpArticles[subject] ?? `${helpCenter[language]}${subject && `#${subject}`}`
  return typeof article === 'string' ? article : article[language]
}

const openPartnerPage = () => router.push({ name: 'partnerWebview' })

export function nav_to_service({ path, name, params }: ServiceMenuEntry): void {
  const tab = tabs.find(tab => tab === path)
  if (path.includes('/')) router.push({ name: 'comming', params: { title: name } })
  else if (partnerPages.includes(path) && useSession().agentStatus.isAgent) openPartnerPage()
  else if (path === 'support') gotoService()
  else if (path === 'charge') router.push({ name: 'symbol', params: { targetPage: 'addCapital' } })
  else if (path === 'withdraw') router.push({ name: 'symbol', params: { targetPage: 'withdraw' } })
  else if (tab) switchTabbar({ tab, params })
  else if (path === 'faq') openUrl(helpAddress())
  else router.push({ name: path, params } as NavTarget)
}
