import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { practiceSettings } from '../sandbox/defaults.ts'

type Settings = Record<string, string | undefined>

/** Without these a platform's customers could not sign in, be verified or get help. `OPERATORS.md` tells what they are. */
export const required = [
  'VITE_API_ORIGIN',
  'VITE_SIGNING_KEY',
  'VITE_WEB_ORIGIN',
  'VITE_CHECKS_ORIGIN',
  'VITE_VERIFICATION_SCRIPT',
  'VITE_SLIDE_SCRIPT',
  'VITE_SUPPORT_EMAIL',
  'VITE_COMMUNITY',
]

/** Settings that name a page, a file or a service. Their origins are checked apart. */
const addresses = [
  'VITE_VERIFICATION_SCRIPT',
  'VITE_SLIDE_SCRIPT',
  'VITE_CHAT_SCRIPT',
  'VITE_WEB_APP_URL',
  'VITE_TERMS_URL',
  'VITE_PRIVACY_URL',
  'VITE_BANK_TERMS_URL',
  'VITE_MERCHANT_TERMS_URL',
  'VITE_PIN_TERMS_URL',
  'VITE_API_OVERVIEW',
  'VITE_COMMUNITY',
  'VITE_TELEGRAM_GROUP',
  'VITE_X_ACCOUNT',
  'VITE_DISCORD',
  'VITE_YOUTUBE',
  'VITE_APP_STORE',
  'VITE_GOOGLE_PLAY',
  'VITE_ANDROID_PACKAGE',
  'VITE_IOS_PROFILE',
  'VITE_CARD_SERVICE',
  'VITE_P2P_FILM_EN',
  'VITE_P2P_FILM_ZH',
  'VITE_DEFAULT_AVATAR',
  'VITE_FLAG_SERVICE',
  'VITE_FLAG_STORAGE',
  'VITE_FLAG_ALTERNATIVE',
  'VITE_ALERT_RELAY',
  'VITE_FEEDBACK_RELAY',
]

/** Stores and messengers have a scheme of their own. What has none would be looked for below the app's own address. */
const isWhole = (text: string) => /^[a-z][a-z-]*:\/\//i.test(text) && URL.canParse(text)
const isOrigin = (text: string) => URL.canParse(text) && new URL(text).origin === text

/** What keeps a build from being released, each in one line. */
export function findFaults(settings: Settings): string[] {
  const { VITE_CHAT_SCRIPT: script, VITE_CHAT_ID: enterprise } = settings
  const { VITE_CHECKS_ORIGIN: checks, VITE_WEB_ORIGIN: site, VITE_API_ORIGIN: api, VITE_WEB_APP_URL: app } = settings
  const given = Object.entries(settings).flatMap(([name, value]) => (value ? [{ name, value }] : []))
  const others = [site, api, app].flatMap(address =>
    address && URL.canParse(address) ? [new URL(address).origin] : [],
  )
  return [
    ...required.filter(name => !settings[name]).map(name => `${name} is missing`),
    ...given
      .filter(({ name, value }) => /^VITE_\w+_ORIGIN$/.test(name) && !isOrigin(value))
      .map(({ name }) => `${name} is no origin such as https://api.example.com`),
    ...given
      .filter(({ name, value }) => addresses.includes(name) && !isWhole(value))
      .map(({ name }) => `${name} is no whole address such as https://www.example.com/page`),
    ...given.filter(({ value }) => value.startsWith('http:')).map(({ name }) => `${name} needs https`),
    ...(checks && others.includes(checks)
      ? ['VITE_CHECKS_ORIGIN must hold nothing else: it runs others’ scripts']
      : []),
    ...(Boolean(script) === Boolean(enterprise) ? [] : ['VITE_CHAT_SCRIPT and VITE_CHAT_ID belong together']),
  ]
}

const escape = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;')

/** Only the chat's own origin, beside the page's two files. */
function policyFor(script: string): string {
  const { origin } = new URL(script)
  const lines = origin.replace(/^http/, 'ws')
  return [
    `default-src 'none'`,
    `script-src 'self' ${origin}`,
    `style-src 'self' 'unsafe-inline' ${origin}`,
    `connect-src ${origin} ${lines}`,
    ...['img', 'media', 'font', 'frame'].map(kind => `${kind}-src ${origin} data: blob:`),
    `form-action ${origin}`,
    `base-uri 'none'`,
  ].join('; ')
}

/** Names in a page who stands behind it, in the place of the script that plays them. */
function name(html: string, data: Settings): string {
  const written = Object.entries(data).flatMap(([name, value]) => (value ? [` data-${name}="${escape(value)}"`] : []))
  return html.replace(/(<html[^>]*?) data-script="[^"]*"/, (_, start: string) => start + written.join(''))
}

/** The chat with customer service, or the mailbox of a platform without one. */
export function serviceChat(html: string, settings: Settings): string {
  const { VITE_CHAT_SCRIPT: script, VITE_CHAT_ID: enterprise, VITE_SUPPORT_EMAIL: mail } = settings
  if (!script) return name(html, { mail })
  const policy = `\n    <meta http-equiv="Content-Security-Policy" content="${escape(policyFor(script))}" />`
  return name(html, { script, enterprise, mail }).replace(/<meta charset[^>]*>/i, charset => charset + policy)
}

type Page = (html: string, settings: Settings) => string

const pages: Record<string, Page> = {
  serve: serviceChat,
  kyc: (html, { VITE_VERIFICATION_SCRIPT: script }) => name(html, { script }),
  slide: (html, { VITE_SLIDE_SCRIPT: script }) => name(html, { script }),
}

/** A phone that tries a sandbox has the chat's page in the app, and the script that plays it there. */
const practicePages: Record<string, Page> = {
  serve: (html, { VITE_API_ORIGIN: sandbox, VITE_SUPPORT_EMAIL: mail = practiceSettings.VITE_SUPPORT_EMAIL }) =>
    name(html, { script: `${sandbox ? `${sandbox}/static/` : ''}serve-practice.js`, mail }),
}

/** Writes into the built pages which companies the operator works with, and stops a build that customers can't use. */
export function operator(): Plugin {
  let settings: Settings = {}
  let isPractice = true
  return {
    name: 'operator',
    apply: 'build',
    configResolved({ env, mode }) {
      // The build adds flags of its own, which are no texts.
      settings = Object.fromEntries(Object.entries(env as Settings).filter(([name]) => name.startsWith('VITE_')))
      isPractice = mode !== 'platform'
      const faults = isPractice ? [] : findFaults(settings)
      if (isPractice && settings.VITE_API_ORIGIN?.startsWith('https:')) {
        faults.push('the app for a platform is built with "npm run build", with the settings in .env.platform.local')
      }
      if (!faults.length) return
      console.error(`Nothing was built (see OPERATORS.md):\n- ${faults.join('\n- ')}`)
      process.exit(1)
    },
    generateBundle(_, files) {
      // Nothing loads what is asked in a phone's place, and yet it was written.
      if (!isPractice) for (const name of Object.keys(files)) if (name.includes('StandIn')) delete files[name]
    },
    writeBundle({ dir = 'dist' }) {
      for (const [page, write] of Object.entries(isPractice ? practicePages : pages)) {
        const file = join(dir, `static/${page}.html`)
        writeFileSync(file, write(readFileSync(file, 'utf8'), settings))
      }
    },
  }
}
