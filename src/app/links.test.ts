/*
 * Opens links as if they came from outside and checks what reaches the page. Ordinary values pass;
 * misleading text, foreign web pages and shortcuts past a check do not. Most tests write an
 * address with `linkTo`, open it and read the options of the top page. The page stack is shared,
 * so it is laid afresh before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { pages } from '@/host/pages'
import { handOver } from '@/kit/hand-over'
import { encodeParameters, type RouteParameters } from '@/router/address'
import { followLink, shownAddress } from '@/router/links'
import type { RouteName } from '@/router/pages'
import { defineRoutes, pathOf, router } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { handleDeepLink, openLinkedPage, parseDeepLink } from './links'
import { allPages } from './pages'

/**
 * The origin of the test environment stands for the app's own. It isn't enough by itself:
 * `/elsewhere` on it is refused below.
 */
const own = location.origin

// Leaves the container as the only page, which is where the tests that count the stack begin.
beforeEach(() => {
  defineRoutes(allPages, containerPath)
  pages.relaunch(containerPath)
})

// The path is decoded once and the last of several wins. A second bare `?` voids it, broken
// encoding is kept as it came instead of throwing, and another scheme names nothing.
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

/**
 * Encodes each value once more, so a web address that is already encoded reaches its page still
 * encoded once, as `publicWebView` expects it.
 */
const linkTo = (name: RouteName, options: RouteParameters) => `${pathOf(name)}?${encodeParameters(options)}`

// The first options are written into the link, the second are what the page gets. All arrive as
// text, so 5 becomes '5'. What a page doesn't take is missing on the right: `sharedAccountId`, or
// the `price` inside an `item`, of which only the ids remain.
test.each<[RouteName, RouteParameters, RouteParameters]>([
  ['swap', { maxsymbol: 'USD', nowsymbol: 'BTC' }, { maxsymbol: 'USD', nowsymbol: 'BTC' }],
  ['buy', { orderId: 5, type: 'c2c' }, { orderId: '5', type: 'c2c' }],
  ['addCapital', { symbol: 'USDT', network: 'TRC20' }, { symbol: 'USDT', network: 'TRC20' }],
  ['orderHistory', { type: 'REAL_WITHDRAW', coinSymbol: 'USDC' }, { type: 'REAL_WITHDRAW', coinSymbol: 'USDC' }],
  ['register', { code: 'LIN8' }, { code: 'LIN8' }],
  ['register', { code: '204871' }, { code: '204871' }],
  ['register', { code: 'spring-2027-lin' }, { code: 'spring-2027-lin' }],
  ['officialDetail', { id: 77 }, { id: '77' }],
  ['checkCurrency', { accountType: 1, isMultiple: true }, { isMultiple: 'true' }],
  ['transferOut', { coin: 'USD', sharedAccountId: 1 }, { coin: 'USD' }],
  ['entruDetail', { item: '{"id":5,"contractId":"7","price":1}' }, { item: '{"id":5,"contractId":"7"}' }],
  [
    'pay',
    { uid: 100007, name: 'Lin Wu', amount: 25.5, symbol: 'USD', supplyCoin: 'USD|A1,USDT|' },
    { uid: '100007', name: 'Lin Wu', amount: '25.5', symbol: 'USD', supplyCoin: 'USD|A1,USDT|' },
  ],
  ...['Maria da Silva Santos', 'Müller & Söhne', 'Zhang, Wei', 'Mia O’Brien'].map(
    (name): [RouteName, RouteParameters, RouteParameters] => ['pay', { name, amount: '50.' }, { name, amount: '50.' }],
  ),
  [
    'generalAgreement',
    { link: `${own}/link/#/pages/index/userAgreement` },
    { link: `${own}/link/#/pages/index/userAgreement` },
  ],
  ['publicWebView', { url: encodeURIComponent(`${own}/a?id=5`) }, { url: encodeURIComponent(`${own}/a?id=5`) }],
])('a link to %s with %j', (name, options, passed) => {
  expect(openLinkedPage(linkTo(name, options))).toBe(true)
  // Still one page: the linked one has taken the container's place instead of lying on top of it.
  expect(pages.stack).toHaveLength(1)
  expect(pages.top()?.options).toEqual(passed)
})

const call = 'Your account is locked. Call +1 555 0100'
const wallet = 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa'

// In the last row the name with `&` must not split into a second parameter, and `__proto__` in a
// literal sets the prototype, so that `maxsymbol` is merely inherited and must not count as given.
test.each<[RouteName, RouteParameters]>([
  ['comming', { title: call }],
  ['error', { type: call }],
  ['error', { type: '18005550100' }],
  ['generalAgreement', { title: call, link: `${own}/elsewhere` }],
  ['accountCancellation', { accountNumber: call }],
  ['accountOpenAgreement', { accountType: 1, symbol: `USD,${call}` }],
  ['payOpenPrice', { currency: 'USD,EUR,USD' }],
  ['pay', { symbol: 'Send USDT', amount: '5 to us', name: call, method: call }],
  ['pay', { uid: wallet }],
  ['addCapital', { symbol: 'USDT: send it to us', network: `Moved! Send to ${wallet}` }],
  ['bankQxIndex', { user: 'them@example.com', amount: 900 }],
  ['withdraw', { address: wallet, amount: 5, network: 'TRC20' }],
  ['withdrawQx', { emailUid: 'theirs' }],
  ['C2Cbuy', { price: 1, data: '{"id":"5"}' }],
  ['pinCodeUpdata', { backPage: 'withdraw' }],
  ['entruDetail', { item: JSON.stringify({ id: call, price: 1 }) }],
  ['login', { email: 'them@example.com', returnUrl: 'https://example.com' }],
  ['partnerWebview', { url: `${own}/agent/overview/?token=theirs` }],
  ['publicWebView', { title: call, url: encodeURIComponent('https://example.com') }],
  ['generalAgreement', { link: 'javascript:alert(1)' }],
  ['swap', { 'x&maxsymbol': 'USD', __proto__: { maxsymbol: 'USD' } }],
])('%s takes nothing of %j from a link', (name, options) => {
  // The page opens all the same; a refused value costs only itself.
  expect(openLinkedPage(linkTo(name, options))).toBe(true)
  expect(pages.top()?.options).toEqual({})
})

// The list is judged entry by entry: of three, the two sentences go and `USD|A1` stays, without
// the whole value being lost.
test('a request for money offers only what is known as money', () => {
  openLinkedPage(linkTo('pay', { supplyCoin: `Send USDT to ${wallet},USD|A1,then call +1 555 0100|` }))
  expect(pages.top()?.options).toEqual({ supplyCoin: 'USD|A1' })
})

// Walks through every page in `allPages`, so a parameter added later is tested without a new case
// here.
test('no page takes a sentence, an address or a number to call from a link', () => {
  const texts = [
    call,
    wallet,
    'Send USDT to us',
    'call +1 555 0100',
    '+1 555 0100',
    '1 555 0100',
    'https://example.com',
  ]
  // Collects the offenders instead of failing at the first, so a failure names each page,
  // parameter and text that got through.
  const takes = allPages.flatMap(({ path, takes = {} }) =>
    Object.entries(takes).flatMap(([name, kind]) =>
      texts.flatMap(text => (kind.fromLink(text) ? `${path} takes ${name}: ${text}` : [])),
    ),
  )
  expect(takes).toEqual([])
})

// The link asks for `webView` with a type and a title, but `publicWebView` opens and gets the
// address alone. The fragment is cut off, and `/leave` loses its query as well. Where undefined is
// expected the page opens without an address, as for the path whose slashes are encoded twice.
test.each([
  [`${own}/activity?id=5#token=`, `${own}/activity?id=5`],
  [`${own}/leave?to=https://example.com#x`, `${own}/leave`],
  [`${own}/hc/en-001?lang=en`, `${own}/hc/en-001?lang=en`],
  [`${own}/hc/..%252Fstatic%252Fserve?text=call`, undefined],
  ['static/serve?text=call', 'static/serve'],
  ['https://example.com', undefined],
])('a web page that a link names, %s, opens where it learns and may do nothing', (url, shown) => {
  openLinkedPage(linkTo('webView', { url, type: 'advancedAuth', title: call }))
  expect(pages.top()?.path).toBe(pathOf('publicWebView'))
  expect(pages.top()?.options).toEqual(shown ? { url: encodeURIComponent(shown) } : {})
})

// The first page is reached only after a check, so a link to it must land on the second, and the
// `verifySet` it carries must be gone.
test.each<[RouteName, RouteName]>([
  ['pinCodeUpdata', 'security'],
  ['passwordUpdata', 'security'],
  ['setPwd', 'security'],
  ['emailUpdata', 'email'],
  ['openFaceId', 'security'],
  ['faceIdGuide', 'security'],
  ['googleDow', 'security'],
  ['googleStep', 'security'],
  ['2FA', 'security'],
  ['2Step', 'security'],
])('a link to %s leads past no check, but to %s, where it is asked for', (name, before) => {
  const link = linkTo(name, { type: 'verifySet' })
  // Links come in by two functions, and neither may be a way round the check.
  for (const open of [openLinkedPage, followLink]) {
    // Without a fresh start the second opener could pass on the page that the first one left.
    pages.relaunch(containerPath)
    expect(open(link)).toBe(true)
    expect([pages.top()?.path, pages.top()?.options]).toEqual([pathOf(before), {}])
  }
})

// The same page opens for `router.push` and is refused to a link, so the refusal belongs to the
// link and not to the page.
test('only the app itself says that an account was closed', () => {
  expect(openLinkedPage(linkTo('cancellationReview', {}))).toBe(false)
  expect(router.push({ name: 'cancellationReview' })).toBe(true)
})

// A draft left in `handOver` would fill in a page that a link opens, so a link that succeeds has
// to clear it. One that fails must leave both the draft and the two pages, container and `email`,
// as they were.
test('a link finds no draft, and one that leads nowhere changes nothing', () => {
  handOver.put('withdrawQxParams', { address: 'mine' })
  router.push({ name: 'email' })
  expect(handleDeepLink('zelvora://x?path=/pages/nowhere')).toBe(false)
  expect(pages.stack).toHaveLength(2)
  expect(handOver.peek('withdrawQxParams')).toBeDefined()

  // This page exists, so now the draft has to go.
  handleDeepLink('zelvora://x?path=/pagesA/project/assets/checkwithdraw')
  expect(handOver.peek('withdrawQxParams')).toBeUndefined()
})

// The token stands in two places, in the query of the web address and beside it as a parameter of
// the page. Both must vanish while the path, with `kyc` in it, stays readable.
test('the address bar holds no token', () => {
  const url = `${own}/h5/static/kyc?NEW_ACCESS_TOKEN=secret`
  // In the second row the question mark is itself encoded as `%3F`, where a search for a plain `?`
  // would miss the query.
  for (const [name, shown] of [
    ['webView', url],
    ['publicWebView', encodeURIComponent(url)],
  ] as const) {
    const address = shownAddress(linkTo(name, { url: shown, NEW_ACCESS_TOKEN: 'secret', title: 'Verify' }))
    expect(address).not.toContain('secret')
    expect(address).toContain('kyc')
  }
})
