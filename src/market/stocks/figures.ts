import { fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'

/** In what the shares of a market are paid. */
export const marketCurrency = (market: string): string => (market === 'HK' ? 'HKD' : 'USD')

/** Ten digits are seconds, more are milliseconds; some times come as a text for the eye. */
export function timeText(time: Figure): string {
  if (time && Number.isNaN(Number(time))) return String(time)
  return formatTimestamp(String(time ?? '').length === 10 ? Number(time) * 1000 : time)
}

/** Gain or loss with its sign and colour; unknown reads "--" and has none. */
export function profitText(profit: Figure, currency: string): { value: string; tone?: 'rise' | 'fall' } {
  const sign = dec.compare(profit, 0)
  const value = `${sign === 1 ? '+' : ''}${fixedText(profit)} ${currency}`
  return { value, tone: sign ? (sign === 1 ? 'rise' : 'fall') : undefined }
}
