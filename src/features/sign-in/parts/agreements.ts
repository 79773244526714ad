import { storage } from '@/host/storage'
import { currentLocale } from '@/i18n'
import { router } from '@/router/router'

/** Who reads the terms is about to register: an expired login asks for that page next. */
export function nav_link(title: string, address: string): void {
  storage.set('__register__', '__register__')
  const lang = currentLocale()
  router.push({ name: 'webView', params: { title, lang, url: `${address}?lang=${lang}` } })
}
