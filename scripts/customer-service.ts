/*
 * Puts the operator's customer service into the static chat page after a build. `customerService`
 * keeps the settings that Vite resolves and, once the bundle is written, passes
 * `static/serve.html` through `serviceChat`. That writes the chat's script and id, or else the
 * mailbox, as data attributes on the `html` tag, and for a chat adds the policy from `policyFor`.
 */
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

type Settings = Record<string, string | undefined>

/**
 * The ampersand goes first, or the one in a fresh `&quot;` would be escaped again.
 */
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

/** The chat's page with who runs it: a service, a mailbox where there is none, or nobody on a practice platform. */
export function serviceChat(html: string, settings: Settings): string {
  const { VITE_CHAT_SCRIPT: script, VITE_CHAT_ID: enterprise, VITE_API_ORIGIN: api } = settings
  // An absent origin or one with plain http counts as practice, and a mailbox is then ignored even
  // if it is set.
  const isReal = api?.startsWith('https:')
  const mail = isReal ? settings.VITE_SUPPORT_EMAIL : undefined
  if (isReal && !mail) throw new Error('VITE_SUPPORT_EMAIL is missing: the app tells people to write there.')
  if (Boolean(script) !== Boolean(enterprise)) throw new Error('VITE_CHAT_SCRIPT and VITE_CHAT_ID belong together.')
  const data = script ? { script, enterprise } : { mail }
  // A value that is empty or undefined writes no attribute at all.
  const written = Object.entries(data).flatMap(([name, value]) => (value ? [` data-${name}="${escape(value)}"`] : []))
  const policy = script
    ? `\n    <meta http-equiv="Content-Security-Policy" content="${escape(policyFor(script))}" />`
    : ''
  return html
    .replace('<html lang="en"', `<html lang="en"${written.join('')}`)
    .replace(/<meta charset[^>]*>/i, charset => charset + policy)
}

/** Writes the operator's customer service into the built page. */
export function customerService(): Plugin {
  let settings: Settings = {}
  return {
    name: 'customer-service',
    apply: 'build',
    configResolved: ({ env }) => void (settings = env as Settings),
    writeBundle({ dir = 'dist' }) {
      const file = join(dir, 'static/serve.html')
      writeFileSync(file, serviceChat(readFileSync(file, 'utf8'), settings))
    },
  }
}
