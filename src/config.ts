import { practiceSettings } from '../sandbox/defaults.ts'

/**
 * The app speaks to a sandbox, where it is tried out and tested. The mode for a platform has a command and settings of its
 * own (`OPERATORS.md`), and nothing that is made for practice gets into such a build.
 */
export const isPractice = import.meta.env.MODE !== 'platform'

type Settings = Record<string, string | undefined>

/** A line without a value says no more than one that was left out. */
const given = Object.fromEntries(Object.entries(import.meta.env as Settings).filter(([, value]) => value !== ''))

const settings: Settings = isPractice ? { ...practiceSettings, ...given } : given

/** In a browser the sandbox serves the app, so its own address is the platform's. */
const here = typeof location === 'undefined' ? 'http://localhost' : location.origin
const api = settings.VITE_API_ORIGIN ?? here
const web = settings.VITE_WEB_ORIGIN ?? api

/** A page that a setting names; the sandbox's are named without their origin. */
const pageAt = (address = '') => (address.startsWith('/') ? web + address : address)

/** What lies below an address is named with a slash before it. */
const withoutSlash = (address: string) => address.replace(/\/$/, '')

/** Addresses of the deployment, as screens read them. */
export const globalData = {
  apiUrl: `${api}/blockchain/`,
  socket_wallet_Api: `${api.replace(/^http/, 'ws')}/zelvo-wallet/ws`,
  socketApi: `${api.replace(/^http/, 'ws')}/contract/klineapi/ws`,
  originUrl: web,
  url: withoutSlash(settings.VITE_WEB_APP_URL ?? `${web}/h5`),
  protocolUrl: settings.VITE_TERMS_URL ?? `${web}/link/#/pages/index/userAgreement`,
  privacyUrl: settings.VITE_PRIVACY_URL ?? `${web}/link/#/pages/index/privacyAgreement`,
  bankTermsUrl: settings.VITE_BANK_TERMS_URL ?? `${web}/link/#/pages/index/FinancialAccount`,
  merchantTermsUrl: settings.VITE_MERCHANT_TERMS_URL ?? `${web}/link/#/pages/merchant-agreement`,
  pinTermsUrl: settings.VITE_PIN_TERMS_URL ?? `${web}/link/#/pages/payment-password-agreement`,
  /** The picture of users without one; else their first letter is shown. */
  defaultAvatar: settings.VITE_DEFAULT_AVATAR ?? '',
  google_ios: settings.VITE_GOOGLE_IOS ?? '',
  google_android: settings.VITE_GOOGLE_ANDROID ?? '',
}

/** A sandbox serves the pages of other companies at the port after its own. */
function besideSandbox(): string {
  const { protocol, hostname, port } = new URL(api)
  return `${protocol}//${hostname}:${Number(port || 80) + 1}`
}

/** The identity check and the slide check run other companies' scripts: an origin of their own keeps them from the login. */
const checks = settings.VITE_CHECKS_ORIGIN ?? besideSandbox()
export const verificationPage = `${checks}/static/kyc.html`
export const slidePage = `${checks}/static/slide.html`

export const signingKey = settings.VITE_SIGNING_KEY ?? ''

/** The folder of the help centre. */
export const helpFolder = `${settings.VITE_HELP_ORIGIN ?? web}/hc/`

/** Its home pages. */
export const helpCenter = { en: `${helpFolder}en-001`, zh: `${helpFolder}zh-sg` }

/** For readers of English, and of Chinese. */
const inTwoLanguages = (en: string, zh: string) => ({ en: `${helpFolder}${en}`, zh: `${helpCenter.zh}/${zh}` })
const inChinese = (path: string) => `${helpCenter.zh}/${path}`

/** Its articles, by what they are about. What isn't listed is looked up from its home page. */
export const helpArticles: Record<string, string | { en: string; zh: string } | undefined> = {
  adl: inTwoLanguages('en-us/articles/53247137678745', 'articles/53247137678745'),
  advanced: inTwoLanguages('en-001', 'articles/49558304692761'),
  bank: inChinese(`categories/54257841526681-${encodeURIComponent('银行开户')}`),
  'bank-accounts-online': inChinese('articles/53291984962713'),
  funding: inTwoLanguages(
    'en-001/articles/52584661051289-Funding-Rate',
    `articles/47938034960537-${encodeURIComponent('什么是资金费率')}`,
  ),
  p2p: inTwoLanguages('zh-sg/articles/49200183427353', 'articles/49200205702425'),
  'proof-of-address': inChinese('articles/54203408954009'),
  'source-of-funds': inChinese('articles/54169971203097'),
  'utility-bill': inChinese('articles/54203922314777'),
}

/** Relays of the platform that pass reports on; none is set by default. The sandbox keeps users' reports in its inbox. */
export const alertRelay = settings.VITE_ALERT_RELAY ?? ''
export const feedbackRelay = settings.VITE_FEEDBACK_RELAY ?? (settings.VITE_API_ORIGIN ? '' : `${here}/sandbox/report`)

/** Push messages need the platform's own push project in the phone build. */
export const hasPush = settings.VITE_PUSH === 'on'

export const appVersion = settings.VITE_APP_VERSION ?? '1.0.0'

/** Where flag pictures come from, each address with a slash at its end; without one the app shows its own. */
export const flagSources = {
  service: settings.VITE_FLAG_SERVICE ?? '',
  storage: settings.VITE_FLAG_STORAGE ?? '',
  alternative: settings.VITE_FLAG_ALTERNATIVE ?? '',
}

/** Mail providers whose addresses the sign-in suggests. */
export const mailProviders = [
  { name: 'gmail', domain: 'gmail.com' },
  { name: 'qq', domain: 'qq.com' },
  { name: '163', domain: '163.com' },
  { name: 'hotmail', domain: 'hotmail.com' },
  { name: 'outlook', domain: 'outlook.com' },
  { name: 'icloud', domain: 'icloud.com' },
]

/** Names the app to whoever runs the slide check. */
export const slideCaptchaId = settings.VITE_SLIDE_CAPTCHA ?? ''

/** The platform's community, which the app offers to new users. */
export const communityLink = pageAt(settings.VITE_COMMUNITY)

/** The same on other networks, where news and winners are told. */
export const communities = {
  telegram: settings.VITE_TELEGRAM_GROUP ?? communityLink,
  x: settings.VITE_X_ACCOUNT ?? communityLink,
  discord: settings.VITE_DISCORD ?? communityLink,
  youtube: settings.VITE_YOUTUBE ?? communityLink,
}

/** Six digits that every face check of the settings carries. */
export const faceChallenge = '482915'

/** Where the authenticator app is to be had, in a country's store or in the app's language. */
export const authenticatorStores = {
  apple: 'https://apps.apple.com/{country}/app/id388497605',
  google: 'https://play.google.com/store/apps/details?id=com.google.android.apps.authenticator2&hl={language}',
}

/** Where people get the app; nothing where there is no such way. */
export const downloads = {
  appStore: pageAt(settings.VITE_APP_STORE),
  googlePlay: pageAt(settings.VITE_GOOGLE_PLAY),
  androidPackage: pageAt(settings.VITE_ANDROID_PACKAGE),
  iosProfile: pageAt(settings.VITE_IOS_PROFILE),
}

/** The platform's site about its interfaces, made for computers. */
export const apiPcOverviewUrl = pageAt(settings.VITE_API_OVERVIEW) || web

/** A short film about trading stocks. */
export const tutorialVideo = '/static/stocks.mp4'

/** Short films about trading with other users. None comes with the app: without one the help centre explains it. */
export const p2pFilms = { en: settings.VITE_P2P_FILM_EN ?? '', zh: settings.VITE_P2P_FILM_ZH ?? '' }

export const supportEmail = settings.VITE_SUPPORT_EMAIL ?? ''

/** Mailboxes of the bank's staff: for customers, complaints, business, and the documents of companies. */
export const bankMailboxes = {
  service: settings.VITE_BANK_SERVICE_MAIL ?? supportEmail,
  complaints: settings.VITE_BANK_COMPLAINTS_MAIL ?? supportEmail,
  business: settings.VITE_BANK_BUSINESS_MAIL ?? supportEmail,
  documents: settings.VITE_BANK_DOCUMENTS_MAIL ?? supportEmail,
}

/** How far the platform's clocks are from Greenwich, such as `+08:00`, where it sends times as text; else as the phone's. */
export const serverTimeZone = settings.VITE_SERVER_TIME_ZONE ?? ''

/** The service that sells prepaid cards, apart from the platform's operations. */
export const cardService = `${withoutSlash(settings.VITE_CARD_SERVICE ?? api)}/zelvora/appApi/zelvocard`
