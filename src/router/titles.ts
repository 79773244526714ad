/*
 * Builds the document's title and description tags in the current language. Opening a route passes
 * its title through composeTitle, then setLocalizedMeta rewrites the tags; both read the language
 * anew on each call, so a later language change shows only once they run again.
 */
import { getCurrentLanguage } from '@/host/language'
import { translate } from '@/i18n'
import type { RouteRecord } from './pages'

interface SiteTexts {
  tagline: string
  description: string
  keywords: string
}

const zh: SiteTexts = {
  tagline: '随时随地 合约&股票市场交易',
  description: '一款同时支持美股交易、加密货币和境外账户开户的超级钱包。低手续费、秒级到账、安全可靠。',
  keywords: 'Zelvora,Zelvora 钱包,加密钱包,数字资产钱包,虚拟货币钱包',
}

const siteTexts: Record<string, SiteTexts> = {
  zh,
  en: {
    tagline: 'Anytime, Anywhere Contract & Stock Trading',
    description:
      'Trade U.S. stocks and crypto in one app. Open overseas bank accounts, enjoy low fees, real-time prices, and secure global deposits and withdrawals.',
    keywords: 'Zelvora,Zelvora app',
  },
  zhhant: {
    tagline: '隨時隨地 合約&股票市場交易',
    description: '一款同時支援美股交易、加密貨幣和境外帳戶開戶的超級錢包。低手續費、秒到帳、安全可靠。',
    keywords: 'Zelvora,Zelvora 錢包,加密錢包,數位資產錢包,虛擬貨幣錢包',
  },
}

/**
 * A language without an entry of its own gets the Chinese texts.
 */
const currentTexts = () => siteTexts[getCurrentLanguage()] ?? zh

export const getLocalizedTitle = () => currentTexts().tagline

export function setLocalizedMeta(): void {
  const { description, keywords } = currentTexts()
  writeMeta('name', 'description', description)
  writeMeta('property', 'og:description', description)
  writeMeta('name', 'keywords', keywords)
}

function writeMeta(attribute: 'name' | 'property', value: string, content: string): void {
  // An existing tag is reused, so repeated calls replace its content instead of adding duplicates.
  let element = document.head.querySelector<HTMLMetaElement>(`meta[${attribute}="${value}"]`)
  if (!element) {
    element = document.createElement('meta')
    element.setAttribute(attribute, value)
    document.head.append(element)
  }
  element.content = content
}

export function composeTitle(title: string): string {
  // An empty translation, as for a page without a title, gives way to the app's name.
  return `${translate(title) || 'Zelvora'} ｜ ${getLocalizedTitle()} ｜Zelvora`
}

export function titlePage(route: RouteRecord | undefined): void {
  document.title = composeTitle(route?.meta.title ?? '')
  setLocalizedMeta()
}
