import { decompressSync } from 'fflate'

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

const decoder = new TextDecoder()

/** Text frames hold JSON, binary ones the same text compressed. What can't be read counts as never sent. */
export function decodeFrame(data: string | ArrayBuffer): MarketSocketFrame | undefined {
  try {
    const text = typeof data === 'string' ? data : decoder.decode(decompressSync(new Uint8Array(data)))
    const frame: unknown = JSON.parse(text)
    return typeof frame === 'object' && frame !== null ? frame : undefined
  } catch {
    return undefined
  }
}
