import { beforeEach, expect, test } from 'vitest'
import { pages } from '@/host/pages'
import { handOver } from '@/kit/hand-over'
import { encodeParameters, type RouteParameters } from '@/router/address'
import { defineRoutes, routeNamed, router } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { linkRules, shownAddress } from './link-rules'
import { handleDeepLink, openLinkedPage, parseDeepLink } from './links'
import { allPages } from './pages'

const own = location.origin

beforeEach(() => {
  defineRoutes(allPages, containerPath)
  pages.relaunch(containerPath)
})

test.each([
  ['zelvora://open?path=%2FpagesA%2Fproject%2Fwallet%2Findex', '/pagesA/project/wallet/index'],
  ['zelvora://x?a=1&path=%2Fpages%2Fproject%2Findex%2Findex%3Ffrom%3Dlink', '/pages/project/index/index?from=link'],
  ['zelvora://x?path=pages/project/login/login', 'pages/project/login/login'],
  ['zelvora://x?path=/a?b=c', ''],
  ['zelvora://x?path=a&path=b', 'b'],
  ['zelvora://x?path=%E0%A4%A', '%E0%A4%A'],
  ['zelvora://x', ''],
  ['https://x?path=pages/project/login/login', ''],
])('%s names %j', (link, page) => {
  expect(parseDeepLink(link)).toBe(page)
})

test('the rules name pages that exist, each once', () => {
  const named = linkRules.flatMap(rule => rule.pages)
  expect(named.filter(page => !routeNamed(page) && !pages.has(page))).toEqual([])
  expect(new Set(named).size).toBe(named.length)
})

const record = { id: '5', orderId: 7, price: '1', payee: { id: 'them' } }

test.each<[string, RouteParameters, RouteParameters]>([
  ['swap', { maxsymbol: 'USD', nowsymbol: 'BTC' }, { maxsymbol: 'USD', nowsymbol: 'BTC' }],
  ['swap', { maxsymbol: 'USD', nowsymbol: 'Call +1 555 0100 to go on' }, { maxsymbol: 'USD' }],
  ['buy', { orderId: 5, isAuthBack: 1, fiatAmount: 900 }, { orderId: '5' }],
  ['withdraw', { symbol: 'BTC', address: 'theirs', amount: 5 }, { symbol: 'BTC' }],
  ['withdrawQx', { emailUid: 'theirs' }, {}],
  ['addCapital', { symbol: 'USDT', network: 'Tron (TRC20)' }, { symbol: 'USDT', network: 'Tron (TRC20)' }],
  ['addCapital', { symbol: 'USDT: send it to us', network: 'Moved! Send to TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa' }, {}],
  ['C2Cbuy', { price: 1, data: record }, {}],
  ['pinCodeUpdata', { code: 'x' }, {}],
  ['transferOut', { symbol: 'USD', sharedAccountId: 1 }, { symbol: 'USD' }],
  ['transferOut', { 'x&sharedAccountId': 'theirs' }, { 'x&sharedAccountId': 'theirs' }],
  ['entruDetail', { item: JSON.stringify(record), price: 1 }, { item: '{"id":"5","orderId":7}' }],
  ['orderDetailsUS', { data: encodeURIComponent(JSON.stringify(record)) }, { data: '{"id":"5","orderId":7}' }],
  ['orderTradeDetails', { orderId: 5, contractId: 6, coupon: '{"amount":100}' }, { orderId: '5', contractId: '6' }],
  ['webView', { title: 'Prize', url: 'https://example.com', type: 'buyFromCard', test: 1 }, { title: 'Prize' }],
  ['webView', { url: 'static/serve', showRightTop: 1 }, { url: 'static/serve' }],
  ['publicWebView', { url: encodeURIComponent(`${own}/a`) }, { url: encodeURIComponent(`${own}/a`) }],
  ['publicWebView', { url: encodeURIComponent('https://example.com') }, {}],
  ['webView', { url: 'static/kyc?NEW_ACCESS_TOKEN=theirs' }, { url: 'static/kyc' }],
  [
    'publicWebView',
    { url: encodeURIComponent(`${own}/h5/static/kyc?NEW_ACCESS_TOKEN=theirs`) },
    { url: encodeURIComponent(`${own}/h5/static/kyc`) },
  ],
  ['generalAgreement', { link: 'javascript:alert(1)' }, {}],
])('a link to %s with %j', (name, options, passed) => {
  expect(openLinkedPage(`${routeNamed(name)?.path}?${encodeParameters(options)}`)).toBe(true)
  expect(pages.stack).toHaveLength(1)
  expect(pages.top()?.options).toEqual(passed)
})

test('a link finds no draft, and one that leads nowhere changes nothing', () => {
  handOver.put('targetAccount', { address: 'mine' })
  router.push({ name: 'email' })
  expect(handleDeepLink('zelvora://x?path=/pages/nowhere')).toBe(false)
  expect(pages.stack).toHaveLength(2)
  expect(handOver.peek('targetAccount')).toBeDefined()

  handleDeepLink('zelvora://x?path=/pagesA/project/assets/checkwithdraw')
  expect(handOver.peek('targetAccount')).toBeUndefined()
})

test('the address bar holds no token', () => {
  const url = `${own}/h5/static/kyc?NEW_ACCESS_TOKEN=secret`
  for (const [name, shown] of [
    ['webView', url],
    ['publicWebView', encodeURIComponent(url)],
  ]) {
    const options = encodeParameters({ url: shown, NEW_ACCESS_TOKEN: 'secret', title: 'Verify' })
    const address = shownAddress(`${routeNamed(name ?? '')?.path}?${options}`)
    expect(address).not.toContain('secret')
    expect(address).toContain('kyc')
  }
})
