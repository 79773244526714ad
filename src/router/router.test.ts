/*
 * Routing is checked end to end: names and addresses go through the router, and the outcome is
 * read from the stack of open pages. Before each test the table is filled from the app's page list
 * and the stack goes back to the container, so each starts with one open page. Tab switches are
 * also followed through the event they emit or the request they leave in storage.
 */
import { beforeEach, expect, test } from 'vitest'
import { allPages } from '@/app/pages'
import { listen } from '@/host/events'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import type { RouteName } from './pages'
import { defineRoutes, goBackByName, navigateBackToDifferent, router, routes } from './router'
import { containerPath, pendingTabKey, switchTabbar } from './tabs'

const container = `/${containerPath}`
/**
 * Two segments are kept because the last one alone is often "index": 'pages/project/index/index'
 * becomes 'index/index', which stays distinct from 'trade/index'.
 */
const openPaths = () => pages.stack.map(page => page.path.split('/').slice(-2).join('/'))
/**
 * The first name replaces the whole stack, so the container from beforeEach stays open only if
 * 'index' comes first.
 */
const open = (...names: RouteName[]) => {
  router.replaceAll({ name: names[0]! })
  for (const name of names.slice(1)) router.push({ name })
}

beforeEach(() => {
  defineRoutes(allPages, containerPath)
  pages.relaunch(container)
})

test('the table is complete', () => {
  // The slash is optional because routes carry a leading one and pages don't.
  const isGallery = ({ path }: { path: string }) => /^\/?gallery$/.test(path)
  expect(routes.filter(route => !isGallery(route))).toHaveLength(260)
  const addresses = allPages.filter(page => !page.missing && !isGallery(page)).map(page => page.path)
  expect(addresses).toHaveLength(279)
  expect(new Set(addresses).size).toBe(279)
})

test('a page reads its parameters as they were given', () => {
  // Each of these signs could split or alter an address, and the literal %2F would turn into a
  // slash if it were decoded once too often.
  const awkward = '100% a/b?c&d=e#f+g %2F|{"x":"资产"}'
  const given = { id: 5, isNew: true, awkward, 'a&b': 'c', coins: ['BTC', 'ETH'] }
  router.push({ name: 'login', params: given as object })
  expect(pages.top()?.options).toEqual({ id: '5', isNew: 'true', awkward, 'a&b': 'c', coins: 'BTC,ETH' })

  // A nested object gives its inner keys without the outer name, and null or undefined gives no
  // parameter at all.
  const nested = { filter: { coin: 'BTC' }, gone: undefined, none: null, page: 2 }
  router.push({ name: 'login', params: nested as object })
  expect(pages.top()?.options).toEqual({ coin: 'BTC', page: '2' })
})

test.each([
  ['buy', 'pagesA/project/buy/index'],
  ['C2C', 'pagesA/project/C2C/index'],
  ['QuickBuy', 'pagesA/project/otc/QuickBuy'],
  ['quickBuy', 'pagesA/project/otc/QuickBuy'],
] as const)('the name %s leads to %s', (name, path) => {
  router.push({ name })
  expect(pages.top()?.path).toBe(path)
})

test('a page without a name is opened by its address', () => {
  router.push({ path: '/pages/project/currencyExchange/alert-create', query: { symbol: 'BTC' } })
  expect(pages.top()).toMatchObject({ path: 'pages/project/currencyExchange/alert-create', options: { symbol: 'BTC' } })
})

test('a route that no page has, or a parameter that it does not know, does not compile, and opens nothing', () => {
  // @ts-expect-error
  router.push({ name: 'typo' })
  // @ts-expect-error
  router.push({ name: 'Home' })
  // @ts-expect-error
  router.push('/pages/project/typo')
  // @ts-expect-error
  router.replace({ name: 'withdraw', params: { symbl: 'BTC' } })
  // @ts-expect-error
  router.replace({ name: 'index', params: { tab: 'typo' } })
  // @ts-expect-error
  router.replace({ name: 'about', params: { symbol: 'BTC' } })
  expect(pages.stack).toHaveLength(1)
})

test('only a number goes back', () => {
  open('index', 'userInfo', 'security')
  // The text fails the type check, NaN fails every comparison, and 0 and -1 are below 1, so all
  // three pages stay.
  for (const count of ['2', Number.NaN, 0, -1]) router.back(count)
  expect(pages.stack).toHaveLength(3)
  router.back(2)
  expect(openPaths()).toEqual(['index/index'])
})

test('going back past the lowest page leads to the entry page', () => {
  open('userInfo', 'security')
  // Only one page lies below the top, so two steps overshoot and the entry given to defineRoutes
  // opens.
  router.back(2)
  expect(openPaths()).toEqual(['index/index'])
})

// Each row holds the name, the stack before and the stack after. In the first, userInfo lies two
// below the top, so back(2) runs; in the second the nearer copy wins. A page already on top gives
// back(0), which does nothing. Without an open copy, swap relaunches while trade, being a tab,
// goes to the container.
test.each<[RouteName, RouteName[], string[]]>([
  ['userInfo', ['index', 'userInfo', 'security', 'email'], ['index/index', 'user/userInfo']],
  ['userInfo', ['userInfo', 'userInfo', 'email'], ['user/userInfo', 'user/userInfo']],
  ['email', ['index', 'email'], ['index/index', 'security/email']],
  ['swap', ['index', 'email'], ['swap/swap']],
  ['trade', ['index', 'email'], ['index/index']],
  ['trade', ['trade', 'email'], ['trade/index']],
])('going back to %s from %j', (name, before, after) => {
  open(...before)
  goBackByName(name)
  expect(openPaths()).toEqual(after)
})

// With three copies of email above userInfo, the different page is at position 0 and 4 - 1 - 0 = 3
// pages close. Copies alone lead to the home tab.
test.each<[RouteName[], string[]]>([
  [['userInfo', 'email', 'email', 'email'], ['user/userInfo']],
  [['email', 'email'], ['index/index']],
  [['email'], ['index/index']],
])('going back to a different page from %j', (before, after) => {
  open(...before)
  navigateBackToDifferent()
  expect(openPaths()).toEqual(after)
})

test('a tab is told to the container that is open, once, before the pages above it close', () => {
  const told: unknown[] = []
  // The height of the stack is noted with each request, so a 4 proves that the event came before
  // the three upper pages closed.
  const stop = listen('switchTabbar', request => told.push([request, pages.stack.length]))
  open('index', 'userInfo', 'security', 'email')
  switchTabbar({ tab: 'us', params: { currentTab: 1 } })
  switchTabbar({ tab: 'trade' })
  stop()
  expect(told).toEqual([
    [{ tab: 'us', params: { currentTab: 1 } }, 4],
    [{ tab: 'trade', params: {} }, 1],
  ])
  expect(openPaths()).toEqual(['index/index'])
})

test('a tab waits for the container that is still to be opened', () => {
  open('userInfo', 'email')
  switchTabbar({ tab: 'us', params: { market: 'HK' } })
  expect(openPaths()).toEqual(['index/index'])
  // The tab travels in the address along with its parameters, and the same request is stored,
  // since no open container could hear an event.
  expect(pages.top()?.options).toEqual({ market: 'HK', switchTabbarTab: 'us' })
  expect(storage.get(pendingTabKey)).toEqual({ tab: 'us', params: { market: 'HK' } })
})
