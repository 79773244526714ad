import { signedHeaders } from '@/api'
import { requestPath } from '@/api/paths'
import { globalData } from '@/config'
import { downloadFile } from '@/host/download'
import { safeParseJSON } from '@/lib/values'

/** The proof of a transfer to another bank. Where there is none, the platform says why in an envelope with status 200. */
export async function fetchVoucher(transactionId: string): Promise<Blob | { reason: string } | undefined> {
  const address = `${globalData.apiUrl}${requestPath.remittanceVoucherPdf}?id=${encodeURIComponent(transactionId)}`
  const reply = await downloadFile({ url: address, headers: signedHeaders() })
  if (reply.outcome !== 'reply' || reply.status !== 200) return undefined
  const isPdf = (await reply.content.slice(0, 5).text()) === '%PDF-'
  if (isPdf) return new Blob([reply.content], { type: 'application/pdf' })
  const envelope = safeParseJSON(await reply.content.text())
  const reason = envelope && typeof envelope === 'object' && 'msg' in envelope ? envelope.msg : undefined
  return typeof reason === 'string' && reason ? { reason } : undefined
}
