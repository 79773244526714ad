import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

const hashOf = (code: string) => `'sha256-${createHash('sha256').update(code).digest('base64')}'`

/**
 * What the app's page may load and run: its own code and nothing else. Pictures, files and framed pages come from the
 * platform's partners too; only a sandbox speaks to them without https.
 */
export function contentPolicy(html: string, apiOrigin = 'http:'): string {
  const scripts = [...html.matchAll(/<script>([^]*?)<\/script>/g)].map(([, code = '']) => hashOf(code))
  const web = apiOrigin.startsWith('http:') ? 'http:' : 'https:'
  return [
    `default-src 'self'`,
    `font-src 'self' data:`,
    `script-src 'self' ${scripts.join(' ')}`,
    `style-src 'self' 'unsafe-inline'`,
    `img-src 'self' data: blob: ${web}`,
    `media-src 'self' blob: ${web}`,
    `connect-src 'self' data: blob: ${web} ${web.replace('http', 'ws')}`,
    `frame-src 'self' ${web}`,
    `object-src 'none'`,
    `base-uri 'none'`,
    `form-action 'none'`,
  ].join('; ')
}

/** Writes the policy into the built page, where phones heed it too. */
export function contentPolicyPlugin(): Plugin {
  let apiOrigin: string | undefined
  return {
    name: 'content-policy',
    apply: 'build',
    configResolved({ env }) {
      apiOrigin = (env as Record<string, string | undefined>).VITE_API_ORIGIN
    },
    transformIndexHtml: {
      order: 'post',
      handler: html =>
        html.replace(
          /<meta charset[^>]*>/i,
          charset =>
            `${charset}\n    <meta http-equiv="Content-Security-Policy" content="${contentPolicy(html, apiOrigin)}" />`,
        ),
    },
  }
}
