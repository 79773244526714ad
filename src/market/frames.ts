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

/** Frames are inflated into the same place again and again; otherwise each would be given 128 kB of its own. */
const room = new Uint8Array(2 ** 18)

function inflate(data: Uint8Array): Uint8Array {
  const bytes = decompressSync(data, { out: room })
  return bytes.length < room.length ? bytes : decompressSync(data)
}

/** Text frames hold JSON, binary ones the same text compressed. What can't be read counts as never sent. */
export function textOfFrame(data: string | ArrayBuffer): string {
  if (typeof data === 'string') return data
  try {
    return decoder.decode(inflate(new Uint8Array(data)))
  } catch {
    return ''
  }
}

export function parseFrame(text: string): MarketSocketFrame | undefined {
  try {
    const frame: unknown = JSON.parse(text)
    return typeof frame === 'object' && frame !== null ? frame : undefined
  } catch {
    return undefined
  }
}
