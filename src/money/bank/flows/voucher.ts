import { signedHeaders } from '@/api'
import { requestPath } from '@/api/paths'
import { globalData } from '@/config'
import { downloadFile } from '@/host/download'

/** The proof of a transfer to another bank. The platform says in an envelope with status 200 that there is none. */
export async function fetchVoucher(transactionId: string): Promise<Blob | undefined> {
  const address = `${globalData.apiUrl}${requestPath.remittanceVoucherPdf}?id=${encodeURIComponent(transactionId)}`
  const reply = await downloadFile({ url: address, headers: signedHeaders() })
  if (reply.outcome !== 'reply' || reply.status !== 200) return undefined
  const isPdf = (await reply.content.slice(0, 5).text()) === '%PDF-'
  return isPdf ? new Blob([reply.content], { type: 'application/pdf' }) : undefined
}
