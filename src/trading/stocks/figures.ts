import { t } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'

/** Ten digits are seconds, more are milliseconds; some times come as a text for the eye. */
export function timeText(time: Figure): string {
  if (time && Number.isNaN(Number(time))) return String(time)
  return formatTimestamp(String(time ?? '').length === 10 ? Number(time) * 1000 : time)
}

/** Gain or loss in whole cents, with its sign and colour; unknown reads "--" and has none. */
export function profitText(profit: Figure, currency: string): { value: string; tone?: 'rise' | 'fall' } {
  const cents = dec.round(profit, 2)
  const sign = dec.compare(cents, 0)
  const value = `${sign === 1 ? '+' : ''}${fixedText(cents)} ${currency}`
  return { value, tone: sign ? (sign === 1 ? 'rise' : 'fall') : undefined }
}

/** The price of a share, to its last digit and with cents in any case. */
export function sharePrice(price: Figure): string {
  const decimals = dec.plain(price)?.split('.')[1]?.length ?? 0
  return fixedText(price, Math.max(2, decimals))
}

/** How many shares: "1 share", "2.5 shares". */
export const sharesText = (count: Figure): string =>
  `${amountText(count)} ${t(dec.compare(count, 1) === 0 ? 'pr.share' : 'pr.shares')}`
