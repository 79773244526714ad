import { readRecord } from '@/lib/values'

export interface SocketCommand {
  event: 'sub' | 'unsub' | 'req'
  params: { channel: string; cb_id?: string; endIdx?: number }
}

/** A frame as the platform pushes it; what it carries depends on the channel. */
export interface MarketSocketFrame {
  channel?: string
  event_rep?: string
  type?: string
  data?: unknown
  tick?: unknown
  position?: unknown
  isUnRead?: unknown
  list?: unknown
}

/** What can't be read counts as never sent. */
export const parseFrame = (text: string) => readRecord<MarketSocketFrame>(text)
