import { sendHttp } from '@/host/http'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { system } from '@/host/system'
import { formatTimestamp } from '@/lib/times'

const mayHoldSecrets = /url|payload|token|code|pass|pin|secret|mail|phone|address|account|user|name|data|item/i

/** The page's options without what they may tell about the user. */
export function maskOptions(options: Record<string, string>): Record<string, string> {
  const masked = Object.entries(options).map(([name, value]) => [name, mayHoldSecrets.test(name) ? '***' : value])
  return Object.fromEntries(masked) as Record<string, string>
}

/** Where and on what the user was when something went wrong. */
export function describeSituation() {
  const page = pages.top()
  return {
    page: page ? `/${page.path}?${JSON.stringify(maskOptions(page.options))}` : '',
    time: formatTimestamp(Date.now()),
    platform: 'APP',
    device: system.model || '-',
    os: `${system.platform} ${system.version}`.trim() || '-',
    appVersion: system.appVersion || '-',
    screen: window.screen.width ? `${window.screen.width}x${window.screen.height}` : '-',
    language: storage.get<string>('__language__') || 'zh',
  }
}

interface RelayReply {
  code?: number
  StatusCode?: number
  ok?: boolean
  msg?: string
  StatusMessage?: string
}

function readReply(text: string): RelayReply {
  try {
    return (JSON.parse(text) as RelayReply | null) ?? {}
  } catch {
    return {}
  }
}

/** Hands a text to the platform's relay for reports, and fails with the reason when it was not accepted. */
export async function sendReport(relay: string, text: string): Promise<void> {
  const reply = await sendHttp({
    method: 'POST',
    url: relay,
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ msg_type: 'text', content: { text } }),
    timeout: 10_000,
  })
  if (reply.outcome !== 'reply') throw new Error('network error')
  const { code, StatusCode, ok, msg, StatusMessage } = readReply(reply.text)
  if (code !== 0 && StatusCode !== 0 && ok !== true) throw new Error(msg || StatusMessage || 'Lark webhook error')
}
