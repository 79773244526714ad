import { globalData } from '@/config'
import { sendFor, sendHttp } from '@/host/http'
import { rememberSentFile } from '@/host/sent-files'
import { type ApiResponse, endLogin, sayLost, storedToken } from './request'

type UploadReply = ApiResponse<string | null> & { url?: string }

/** Some services of the platform want their pictures kept among the files. */
export type UploadKind = 'uploadImage' | 'uploadFile'

/** Stores a file and gives its address. It rejects with the platform's envelope; of a lost connection the user is told. */
export async function uploadFile(
  file: File,
  { kind = 'uploadImage', signal }: { kind?: UploadKind; signal?: AbortSignal } = {},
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
  // Of a user who has left meanwhile, the phone must not learn where the file is.
  if (token !== storedToken()) throw new Error('aborted')
  const envelope = JSON.parse(reply.text) as UploadReply
  const address = envelope.result || envelope.url
  if (Number(envelope.code) !== 200 || !address) throw envelope
  rememberSentFile(address)
  return address
}

const isOnPlatform = (address: string) => address.startsWith(`${new URL(globalData.apiUrl).origin}/`)

/** A file of the user's that the platform keeps itself: it may open with the login alone. */
export async function openFile(address: string): Promise<Blob | undefined> {
  if (!isOnPlatform(address)) return undefined
  const file = await sendFor({ method: 'GET', url: address, headers: { Authorization: storedToken() } }, async reply =>
    reply.ok ? reply.blob() : undefined,
  )
  return file instanceof Blob ? file : undefined
}
