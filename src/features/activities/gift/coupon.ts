import type { GrantedCoupon } from './records'

/** The number and its currency, whole: "1,000 USD" is a thousand dollars. */
export function readAmount({ amount = '', couponName = '' }: GrantedCoupon): { value: string; unit: string } {
  const [, value, unit] = /(\d[\d,]*(?:\.\d+)?)\s*(USDT)?/.exec(amount) ?? []
  if (!value) return { value: amount, unit: '' }
  return { value, unit: unit ?? (couponName.includes('合约') ? 'USDT' : 'USD') }
}

/** Where a coupon can be used. */
export function marketOf({ couponName = '' }: GrantedCoupon): 'us' | 'trade' | undefined {
  if (couponName.includes('股票')) return 'us'
  return couponName.includes('合约') ? 'trade' : undefined
}
