import { pages } from '@/host/pages'
import { encodeParameters, type RouteParameters } from './address'
import { type Page, type RouteRecord, routesOf } from './pages'
import { switchTabbar } from './tabs'

export type NavTarget = string | { name: string; params?: RouteParameters } | { path: string; query?: RouteParameters }

/** All routes; where two share a name or a path, the first one counts. */
export const routes: RouteRecord[] = []

export function defineRoutes(list: Page[], entry: string): void {
  routes.splice(0, routes.length, ...list.flatMap(routesOf))
  pages.define(
    list.filter(page => !page.missing),
    entry,
  )
}

export const routeNamed = (name: string) => routes.find(route => route.name === name)
export const routeAt = (path: string) => routes.find(route => route.path === path)

function resolve(target: NavTarget): { route?: RouteRecord; parameters: RouteParameters } {
  if (typeof target === 'string') return { route: routeAt(target), parameters: {} }
  if ('path' in target) return { route: routeAt(target.path), parameters: target.query ?? {} }
  return { route: routeNamed(target.name), parameters: target.params ?? {} }
}

/** An unknown name or path leaves the page that is open. */
function navigate(target: NavTarget, open: (address: string) => boolean): boolean {
  const { route, parameters } = resolve(target)
  return route !== undefined && open(`${route.path}?${encodeParameters(parameters)}`)
}

export const router = {
  push: (target: NavTarget) => navigate(target, pages.open),
  replace: (target: NavTarget) => navigate(target, pages.redirect),
  replaceAll: (target: NavTarget) => navigate(target, pages.relaunch),
  pushTab: (target: NavTarget) => navigate(target, pages.relaunch),
  back(count: unknown = 1) {
    if (typeof count === 'number' && count >= 1) pages.back(count)
  },
}

const tabNames = ['index', 'market', 'trade', 'us', 'personal']

/** Goes back to the nearest open page of that name, else shows the tab or relaunches the app there. */
export function goBackByName(name: string, params: RouteParameters = {}): void {
  const path = routeNamed(name)?.path.slice(1)
  const above = pages.stack.toReversed().findIndex(page => page.path === path)
  if (above >= 0) router.back(above)
  else if (tabNames.includes(name)) switchTabbar({ tab: name, params })
  else router.replaceAll({ name, params })
}

/** Goes back past every copy of the page on top, to the first different one or to the home tab. */
export function navigateBackToDifferent(): void {
  const top = pages.top()
  const different = pages.stack.findLastIndex(page => page.path !== top?.path)
  if (different < 0) switchTabbar({ tab: 'index' })
  else router.back(pages.stack.length - 1 - different)
}
