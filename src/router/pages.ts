import type { PageDefinition } from '@/host/pages'
import type { TextKey } from '@/i18n'
import type { Parameter } from './parameters'

/** The key of a text, or one of the few titles that stand as they are. */
export type PageTitle =
  TextKey | '' | 'Zelvora' | 'Zelvo Card' | 'Error' | 'Download' | 'Face ID' | '注销账户' | '订单详情' | '银行卡账单'

/** A page of the app and the routes under which others open it. */
export interface Page extends PageDefinition {
  /** The name by which other pages open it; a few pages have none, or several. */
  name?: string
  title?: PageTitle
  routes?: readonly { name: string; title: PageTitle }[]
  /** What it is opened with, each of its kind. Nothing else compiles, and nothing else passes from a link. */
  takes?: Record<string, Parameter>
  /** The address of the page that links from outside open instead; with `false` they open none. */
  linked?: string | false
  /** A route that leads to no page; its name still serves as a tab's. */
  missing?: true
}

/** What stands on a page may itself lead to others: its type must not be asked for before their names are known. */
type Entry = Omit<Page, 'component'> & { component?: () => Promise<unknown> }

/** Keeps the names of a list of pages, so that the router knows them. */
export const definePages = <const List extends readonly Entry[]>(list: List): List => list

/** `app/pages.ts` names all pages here: a route that none of them has doesn't compile. */
// eslint-disable-next-line typescript/no-empty-object-type
export interface AllPages {}

type AnyPage = AllPages extends { list: readonly (infer One)[] } ? Exclude<One, { missing: true }> : Page

type NameOf<One> = One extends { name: infer Name extends string }
  ? Name
  : One extends { routes: readonly { name: infer Name extends string }[] }
    ? Name
    : never
type PathOf<One> = One extends { path: infer Path extends string } ? `/${Path}` : never

/** A value, or the text that an address makes of it. */
type Given<Value> = Value | (Value extends string | number | boolean ? `${Value}` : never) | null

type GivenTo<Takes> = {
  -readonly [Name in keyof Takes]?: Takes[Name] extends Parameter<infer Value> ? Given<Value> : never
}
type TakenBy<One> = One extends { takes: infer Takes } ? GivenTo<Takes> : never

/** What each route takes. */
export type Routes = { [One in AnyPage as NameOf<One>]: TakenBy<One> }
export type RouteName = keyof Routes
export type PageAddress = PathOf<AnyPage>

type WithParameters<One> = One extends { name: infer Name extends string; takes: infer Takes }
  ? { name: Name; params?: GivenTo<Takes> }
  : One extends { routes: readonly { name: infer Name extends string }[]; takes: infer Takes }
    ? { name: Name; params?: GivenTo<Takes> }
    : never
type WithQuery<One> = One extends { takes: infer Takes } ? { path: PathOf<One>; query?: GivenTo<Takes> } : never

/** A route with what it takes. */
export type NamedTarget = { name: RouteName; params?: undefined } | WithParameters<AnyPage>

/** A route by its name, or a page by its address: a few have no name. */
export type NavTarget = NamedTarget | PageAddress | { path: PageAddress; query?: undefined } | WithQuery<AnyPage>

export interface RouteRecord {
  path: string
  name: RouteName
  meta: { title: string }
}

export function routesOf(page: Page): RouteRecord[] {
  const own = page.name === undefined ? [] : [{ name: page.name, title: page.title ?? '' }]
  return [...own, ...(page.routes ?? [])].map(({ name, title }) => ({
    path: `/${page.path}`,
    name: name as RouteName,
    meta: { title },
  }))
}
