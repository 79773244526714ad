import { globalData } from '@/config'
import { sendHttp } from '@/host/http'
import { type ApiResponse, endLogin, sayLost, storedToken } from './request'

type UploadReply = ApiResponse<string | null> & { url?: string }

/** Stores a file and gives its address. It rejects with the platform's envelope; of a lost connection the user is told. */
export async function uploadFile(
  file: File,
  { kind = 'uploadImage', signal }: { kind?: 'uploadImage' | 'uploadFile'; signal?: AbortSignal } = {},
): Promise<string> {
  const token = storedToken()
  const body = new FormData()
  body.append('file', file, file.name)
  const reply = await sendHttp({
    method: 'POST',
    url: `${globalData.apiUrl}zelvora/appApi/oss/${kind}`,
    headers: { Authorization: token },
    body,
    signal,
  })
  if (reply.outcome !== 'reply') {
    if (reply.outcome !== 'aborted') sayLost(reply.outcome)
    throw new Error(reply.outcome)
  }
  if (reply.status === 401) endLogin(token)
  const envelope = JSON.parse(reply.text) as UploadReply
  const address = envelope.result || envelope.url
  if (Number(envelope.code) === 200 && address) return address
  throw envelope
}
