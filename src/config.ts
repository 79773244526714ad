import { sandboxSigningKey } from '../sandbox/defaults.ts'

const settings = import.meta.env as Record<string, string | undefined>

/** In a browser the sandbox serves the app, so its own address is the platform's. */
const here = typeof location === 'undefined' ? 'http://localhost' : location.origin
const api = settings.VITE_API_ORIGIN ?? here
const web = settings.VITE_WEB_ORIGIN ?? api

/** The app speaks to a sandbox, where it is tried out and tested; the platform itself is reached over https. */
export const isPractice = !settings.VITE_API_ORIGIN?.startsWith('https:')

/** Addresses of the deployment, as screens read them. */
export const globalData = {
  apiUrl: `${api}/blockchain/`,
  socket_wallet_Api: `${api.replace(/^http/, 'ws')}/zelvo-wallet/ws`,
  socketApi: `${api.replace(/^http/, 'ws')}/contract/klineapi/ws`,
  originUrl: web,
  url: settings.VITE_WEB_APP_URL ?? `${web}/h5`,
  protocolUrl: settings.VITE_TERMS_URL ?? `${web}/link/#/pages/index/userAgreement`,
  privacyUrl: settings.VITE_PRIVACY_URL ?? `${web}/link/#/pages/index/privacyAgreement`,
  /** The picture of users without one; else their first letter is shown. */
  defaultAvatar: settings.VITE_DEFAULT_AVATAR ?? '',
  google_ios: settings.VITE_GOOGLE_IOS ?? '',
  google_android: settings.VITE_GOOGLE_ANDROID ?? '',
}

/** A sandbox serves the identity check at the port after its own. */
function besideSandbox(): string | undefined {
  const { protocol, hostname, port } = new URL(api)
  return protocol === 'http:' ? `http://${hostname}:${Number(port || 80) + 1}` : undefined
}

const verificationOrigin = settings.VITE_VERIFICATION_ORIGIN ?? besideSandbox()

/** The identity check runs another company's scripts with the camera: an origin of its own keeps them from the login. */
export const verificationPage = verificationOrigin
  ? `${verificationOrigin}/static/kyc.html`
  : `${globalData.url}/static/kyc`

export const signingKey = settings.VITE_SIGNING_KEY ?? sandboxSigningKey

export const helpCenter = {
  en: settings.VITE_HELP_EN ?? `${web}/pages/help.html?lang=en`,
  zh: settings.VITE_HELP_ZH ?? `${web}/pages/help.html?lang=zh`,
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

/** Names the app to the slide check's operator; without one the sandbox's own challenge is shown. */
export const slideCaptchaId = settings.VITE_SLIDE_CAPTCHA ?? ''

/** The platform's community, which the app offers to new users. */
export const communityLink = settings.VITE_COMMUNITY ?? `${web}/pages/community.html`

/** The same on two networks, where news and winners are told. */
export const communities = {
  telegram: settings.VITE_TELEGRAM_GROUP ?? communityLink,
  x: settings.VITE_X_ACCOUNT ?? communityLink,
}

/** Six digits that every face check of the settings carries. */
export const faceChallenge = settings.VITE_FACE_CHALLENGE ?? '482915'

/** Where the authenticator app is to be had, in a country's store or in the app's language. */
export const authenticatorStores = {
  apple: settings.VITE_AUTHENTICATOR_IOS ?? 'https://apps.apple.com/{country}/app/id388497605',
  google:
    settings.VITE_AUTHENTICATOR_ANDROID ??
    'https://play.google.com/store/apps/details?id=com.google.android.apps.authenticator2&hl={language}',
}

/** Where people get the app. The sandbox serves a package and says of the rest that there is none. */
export const downloads = {
  appStore: settings.VITE_APP_STORE ?? `${web}/pages/store.html?get=app-store`,
  googlePlay: settings.VITE_GOOGLE_PLAY ?? `${web}/pages/store.html?get=google-play`,
  androidPackage: settings.VITE_ANDROID_PACKAGE ?? `${web}/files/releases/zelvora-17.apk`,
  iosProfile: settings.VITE_IOS_PROFILE ?? `${web}/pages/store.html?get=profile`,
}

/** The platform's site about its interfaces, made for computers. */
export const apiPcOverviewUrl = settings.VITE_API_OVERVIEW ?? `${web}/pages/developers.html`

/** A short film about trading stocks; a small one comes with the app. */
export const tutorialVideo = settings.VITE_TUTORIAL_VIDEO ?? '/static/stocks.mp4'

/** Short films about trading with other users. None comes with the app: without one the help centre explains it. */
export const p2pFilms = { en: settings.VITE_P2P_FILM_EN ?? '', zh: settings.VITE_P2P_FILM_ZH ?? '' }

/** Mailboxes of the bank's staff: for customers, complaints, business, and the documents of companies. */
export const bankMailboxes = {
  service: settings.VITE_BANK_SERVICE_MAIL ?? 'service@bank.example',
  complaints: settings.VITE_BANK_COMPLAINTS_MAIL ?? 'complaints@bank.example',
  business: settings.VITE_BANK_BUSINESS_MAIL ?? 'business@bank.example',
  documents: settings.VITE_BANK_DOCUMENTS_MAIL ?? 'documents@bank.example',
}

/** How far the platform's clocks are from Greenwich, such as `+08:00`, where it sends times as text; else as the phone's. */
export const serverTimeZone = settings.VITE_SERVER_TIME_ZONE ?? ''

/** The service that sells prepaid cards, apart from the platform's operations. */
export const cardService = `${(settings.VITE_CARD_SERVICE ?? '').replace(/\/$/, '')}/zelvora/appApi/zelvocard`
export const supportEmail = settings.VITE_SUPPORT_EMAIL ?? 'support@example.com'
