import { type PageOptions, pages, parseAddress } from '@/host/pages'
import { decodeOnce, findWebPage } from '@/kit/web-pages'
import { encodeParameters } from '@/router/address'
import { routes } from '@/router/router'

type Rule = (options: PageOptions) => PageOptions

const choose = (options: PageOptions, passes: (name: string, value: string) => boolean): PageOptions =>
  Object.fromEntries(Object.entries(options).filter(([name, value]) => passes(name, value)))

const only =
  (...names: string[]): Rule =>
  options =>
    choose(options, name => names.includes(name))

const allBut =
  (...names: string[]): Rule =>
  options =>
    choose(options, name => !names.includes(name))

const withoutQuery = (address: string) => address.replace(/(\?|%3F).*/is, '')

/**
 * A web page passes only when it is one of the app's own. The chat and the identity check lose their query: a stranger's
 * would put words into the chat, or let the user pass the check in the stranger's name.
 */
const ownPage =
  (name: string, read = (text: string) => text): Rule =>
  options => {
    const { [name]: address = '', title } = options
    const kind = findWebPage(read(address))?.kind ?? 'outside'
    return {
      ...(title !== undefined && { title }),
      ...(kind !== 'outside' && { [name]: kind === 'own' ? address : withoutQuery(address) }),
    }
  }

const none = only()
const isId = (name: string) => /^id$|Id$/.test(name)

/** Of a record only its ids pass: the page asks the platform for the rest. */
const idsOfRecord: Rule = options =>
  Object.fromEntries(
    Object.entries(options).flatMap(([name, value]) => {
      if (isId(name)) return [[name, value]]
      const ids = Object.entries(readRecord(value)).filter(([field, id]) => isId(field) && typeof id !== 'object')
      return ids.length ? [[name, JSON.stringify(Object.fromEntries(ids))]] : []
    }),
  )

function readRecord(text: string): object {
  try {
    const record: unknown = JSON.parse(text.startsWith('%') ? decodeURIComponent(text) : text)
    return typeof record === 'object' && record !== null ? record : {}
  } catch {
    return {}
  }
}

/**
 * What a link from outside may tell a page, by route name or page address. Anybody can write a link, so none may fill in
 * whom the user pays, how much, or what a result says. A page that isn't here gets the link's whole query.
 */
export const linkRules: { pages: string[]; passes: Rule }[] = [
  { pages: ['webView', 'partnerWebview'], passes: ownPage('url') },
  { pages: ['publicWebView'], passes: ownPage('url', decodeOnce) },
  { pages: ['generalAgreement'], passes: ownPage('link') },
  {
    pages: [
      'securityVerify',
      'securityVerifyEmail',
      'securityVerifyGoogle',
      'securityVerifyPassword',
      'securityVerifyPinCode',
      'emailVerify',
      'passwordVerify',
      'pinCodeVerify',
      'pinCodeFirst',
      'pinCodeUpdata',
      'passwordUpdata',
      'emailUpdata',
      'setPwd',
      'forgetNext',
      'googleStep',
      'assetsEmail',
      'assetsEmailCode',
      'c2cEmailVerify',
    ],
    passes: none,
  },
  {
    pages: [
      'checkwithdraw',
      'succeedWithdraw',
      'withdrawQxUser',
      'withdrawQxResult',
      'transferSucceed',
      'transferOutIndexStep2',
      'transferOutIndexStep3',
      'transferOutResult',
      'bankQxResult',
      'fiatTransferInImg',
      'fiatTransferInSuccess',
      'fiatResult',
      'buyDetails',
      'sellDetails',
      'swapSucc',
      'swapFail',
      'receivePayConfirm',
      'pages/project/currencyExchange/sell-confirm',
    ],
    passes: none,
  },
  {
    pages: [
      'C2Cbuy',
      'C2Csell',
      'AddCount',
      'AccountDetail',
      'realNameInfo',
      'addAccount',
      'openAccountSuccess',
      'companyAccountOpen6',
      'quickStartCouponSuccess',
    ],
    passes: none,
  },
  { pages: ['payDetail', 'progressAdd'], passes: only('type', 'currency') },
  { pages: ['withdraw', 'withdrawQx', 'addAddress'], passes: only('symbol') },
  { pages: ['network', 'addCapital'], passes: only('symbol', 'network', 'targetPage') },
  { pages: ['address', 'addressQx'], passes: only('symbol', 'check', 'targetPage', 'isQx') },
  {
    pages: ['pages/project/currencyExchange/buy', 'pages/project/currencyExchange/sell'],
    passes: only('symbol', 'action', 'priceMode'),
  },
  { pages: ['pages/project/currencyExchange/set-target-price'], passes: only('symbol', 'action') },
  { pages: ['buy'], passes: only('type', 'c2cType', 'orderId') },
  { pages: ['bankQxIndex'], passes: only('user', 'transferTarget', 'amount', 'symbol', 'acceptCoin') },
  { pages: ['fiatTransferIn', 'transferOut'], passes: allBut('sharedAccountId') },
  { pages: ['orderDetails'], passes: only('orderId', 'isStock') },
  { pages: ['orderDetailsBank', 'orderDetailsBankPending'], passes: only('orderId', 'type', 'isBank') },
  { pages: ['CurrentCryptocurrencyDetails', 'bDetails'], passes: only('symbol') },
  { pages: ['rewardGoodsDetail'], passes: only('id') },
  { pages: ['progressOrder'], passes: only('orderNo') },
  {
    pages: [
      'orderDetailsUS',
      'orderDetailsDef',
      'orderDetailsTransfer',
      'orderTradeDetails',
      'orderPositionDetails',
      'orderTradeForce',
      'storyServiceCharge',
      'entruDetail',
      'orderdetail',
    ],
    passes: idsOfRecord,
  },
]

function ruleFor(path: string): Rule | undefined {
  const names = routes.filter(route => route.path === `/${path}`).map(route => route.name)
  return linkRules.find(rule => rule.pages.some(page => page === path || names.includes(page)))?.passes
}

/** Pages show these as they came, so a link can put a name there but no sentence. */
const symbol = /^[\w./,-]{0,24}$/
const names: Record<string, RegExp | undefined> = {
  symbol,
  maxsymbol: symbol,
  nowsymbol: symbol,
  network: /^[\w .()-]{0,32}$/,
}

/** The page that a link names, with the options that may pass; nothing when the app has no such page. */
export function linkedAddress(link: string): string | undefined {
  const { path, options } = parseAddress(link)
  if (!pages.has(path)) return undefined
  const passed = choose(ruleFor(path)?.(options) ?? options, (name, value) => names[name]?.test(value) ?? true)
  return `/${path}?${encodeParameters(passed)}`
}

/** The address bar is read, copied and kept, so a web page stands there without its query, which may hold a token. */
export function shownAddress(address: string): string {
  const { path, options } = parseAddress(linkedAddress(address) ?? '')
  const shown = Object.entries(options).map(([name, value]) => [
    name,
    ['url', 'link'].includes(name) ? withoutQuery(value) : value,
  ])
  return `/${path}?${encodeParameters(Object.fromEntries(shown))}`.replace(/\?$/, '')
}
