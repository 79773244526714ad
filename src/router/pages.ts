import type { PageDefinition } from '@/host/pages'

/** A page of the app and the routes under which others open it. */
export interface Page extends PageDefinition {
  /** The name by which other pages open it; a few pages have none, or several. */
  name?: string
  title?: string
  routes?: { name: string; title: string }[]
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
