import { decompressSync } from 'fflate'

const decoder = new TextDecoder()

/** Frames are inflated into the same place again and again; otherwise each would be given 128 kB of its own. */
const room = new Uint8Array(2 ** 18)

function inflate(data: Uint8Array): Uint8Array {
  const bytes = decompressSync(data, { out: room })
  return bytes.length < room.length ? bytes : decompressSync(data)
}

/** Some frames travel as text, the others as the same text compressed; one that is damaged gives none. */
export function textOfFrame(data: string | ArrayBuffer): string {
  if (typeof data === 'string') return data
  try {
    return decoder.decode(inflate(new Uint8Array(data)))
  } catch {
    return ''
  }
}
