import type { PageDefinition } from '@/host/pages'
import type { TextKey } from '@/i18n'

/** The key of a text, or one of the few titles that stand as they are. */
export type PageTitle =
  TextKey | '' | 'Zelvora' | 'Zelvo Card' | 'Error' | 'Download' | 'Face ID' | '注销账户' | '订单详情' | '银行卡账单'

/** A page of the app and the routes under which others open it. */
export interface Page extends PageDefinition {
  /** The name by which other pages open it; a few pages have none, or several. */
  name?: string
  title?: PageTitle
  routes?: { name: string; title: PageTitle }[]
  /** A route that leads to no page; its name still serves as a tab's. */
  missing?: true
}

export interface RouteRecord {
  path: string
  name: string
  meta: { title: string }
}

export function routesOf(page: Page): RouteRecord[] {
  const own = page.name === undefined ? [] : [{ name: page.name, title: page.title ?? '' }]
  return [...own, ...(page.routes ?? [])].map(({ name, title }) => ({
    path: `/${page.path}`,
    name,
    meta: { title },
  }))
}
