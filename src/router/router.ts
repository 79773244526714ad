import { pages } from '@/host/pages'
import { encodeParameters } from './address'
import { type NavTarget, type Page, type RouteName, type RouteRecord, type Routes, routesOf } from './pages'
import { switchTabbar } from './tabs'

export type { NavTarget } from './pages'

/** All routes; where two share a name or a path, the first one counts. */
export const routes: RouteRecord[] = []

let known: Page[] = []

export function defineRoutes(list: Page[], entry: string): void {
  known = list.filter(page => !page.missing)
  routes.splice(0, routes.length, ...list.flatMap(routesOf))
  pages.define(known, entry)
}

export const pageAt = (path: string) => known.find(page => page.path === path)

export const routeAt = (path: string) => routes.find(route => route.path === path)
/** For names that come as texts. */
export const routeNamed = (name?: string): RouteName | undefined => routes.find(route => route.name === name)?.name
/** Where a route's page stands in the stack. */
export const pathOf = (name: RouteName): string => routes.find(route => route.name === name)?.path.slice(1) ?? ''

function addressOf(target: NavTarget): string {
  if (typeof target === 'string') return `${target}?`
  const [path, given] = 'path' in target ? [target.path, target.query] : [pathOf(target.name), target.params]
  return `${path}?${encodeParameters(given ?? {})}`
}

/** Whatever has no page leaves the one that is open. */
export const router = {
  push: (target: NavTarget) => pages.open(addressOf(target)),
  replace: (target: NavTarget) => pages.redirect(addressOf(target)),
  replaceAll: (target: NavTarget) => pages.relaunch(addressOf(target)),
  pushTab: (target: NavTarget) => pages.relaunch(addressOf(target)),
  back(count: unknown = 1) {
    if (typeof count === 'number' && count >= 1) pages.back(count)
  },
}

const tabNames = ['index', 'market', 'trade', 'us', 'personal'] as const

/** Goes back to the nearest open page of that name, else shows the tab or relaunches the app there. */
export function goBackByName<Name extends RouteName>(name: Name | 'market' | 'personal', params?: Routes[Name]): void {
  const path = pathOf(name as RouteName)
  const above = pages.stack.toReversed().findIndex(page => page.path === path)
  const tab = tabNames.find(tab => tab === name)
  if (above >= 0) router.back(above)
  else if (tab) switchTabbar({ tab, params: params ?? {} })
  else router.replaceAll({ name, params } as NavTarget)
}

/** Goes back past every copy of the page on top, to the first different one or to the home tab. */
export function navigateBackToDifferent(): void {
  const top = pages.top()
  const different = pages.stack.findLastIndex(page => page.path !== top?.path)
  if (different < 0) switchTabbar({ tab: 'index' })
  else router.back(pages.stack.length - 1 - different)
}
