/*
 * Fetches a file with GET through `sendFor`, gathering the body piece by piece so that progress
 * can be told on the way; a reply of any status gives its content.
 */
import { type HttpFailure, sendFor } from './http'

export interface DownloadRequest {
  url: string
  headers?: Record<string, string>
  signal?: AbortSignal
  timeout?: number
  /** Whole percent, where the server tells the size. */
  onProgress?: (percent: number) => void
}

export type Download = { outcome: 'reply'; status: number; content: Blob } | HttpFailure

export function downloadFile({ onProgress, ...request }: DownloadRequest): Promise<Download> {
  return sendFor({ ...request, method: 'GET' }, async reply => {
    // Without the header this is 0, and no progress is told.
    const size = Number(reply.headers.get('content-length'))
    const parts: Uint8Array<ArrayBuffer>[] = []
    let received = 0
    const reader = reply.body?.getReader()
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      parts.push(part.value)
      received += part.value.length
      // Unpacked bytes can outnumber the announced ones: 250 of 200 would give 125, so 100 is the
      // cap.
      if (size) onProgress?.(Math.min(100, Math.floor((received / size) * 100)))
    }
    const content = new Blob(parts, { type: reply.headers.get('content-type') ?? '' })
    return { outcome: 'reply', status: reply.status, content }
  })
}
