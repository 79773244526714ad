import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { parsePaymentLink, requestParams } from '@/money/bank/payment-link'
import { router } from '@/router/router'
import { scanQrCode } from '@/ui/scanner/scan'

/** The code with which users let themselves be paid holds their id, and nothing else. */
const isUser = (text: string) => /^\d{4,20}$/.test(text)

/** Scans somebody's request for money, or whom to pay, and opens the page that pays. */
export async function scanRequest(): Promise<void> {
  const text = await scanQrCode()
  if (text === undefined) return
  if (isUser(text)) return void router.push({ name: 'bankQxIndex', params: { user: text } })
  const request = parsePaymentLink(text)
  if (!request) return showToast(t('fiatBank.scan.invalidCode'))
  router.push({ name: 'bankQxIndex', params: requestParams(request) })
}
