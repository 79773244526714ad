import type { NamedTarget } from '@/router/pages'
import type { GlobalNoticeState } from '@/store/records'

const kindsByNumber: Record<number, string> = { 2: 'payment', 3: 'waiting', 5: 'confirm', 6: 'withdraw' }
const kinds = ['payment', 'waiting', 'confirm', 'withdraw', 'fundFreeze'] as const
export type NoticeKind = (typeof kinds)[number] | 'default'

export function noticeKind({ type }: Pick<GlobalNoticeState, 'type'>): NoticeKind {
  const name = typeof type === 'number' ? kindsByNumber[type] : type
  return kinds.find(kind => kind === name) ?? 'default'
}

/** A trade that waits for the user stays on screen until he has seen to it. */
export const isTrade = (kind: NoticeKind) => kind === 'payment' || kind === 'waiting' || kind === 'confirm'

const pad = (number: number) => String(number).padStart(2, '0')

/** For the texts of a notice, each of which writes times in its own way. */
export const minutesAndSeconds = (seconds: number) => ({
  minutes: pad(Math.floor(seconds / 60)),
  seconds: pad(seconds % 60),
})

/** The records that tell of frozen funds, by how the notice's title begins. */
export function recordsAbout(title: string): NamedTarget {
  if (/^(提币|Withdrawal)/.test(title)) return { name: 'orderHistory', params: { type: 'WITHDRAW' } }
  if (title.startsWith('C2C')) return { name: 'orderHistory', params: { type: 'C2C' } }
  if (/^(股票|Stock)/.test(title)) return { name: 'orderHistoryUSHK', params: { type: 'STOCK' } }
  return { name: 'orderHistory' }
}
