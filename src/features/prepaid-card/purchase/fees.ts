import { dec, type Figure } from '@/lib/decimal'

export type PayWith = 'crypto' | 'wechat'

/** Costs nothing more and passes below the smallest card: for trying the service. */
const testValue = '0.01'
const least = 100

export const canBeBought = (value: Figure): boolean =>
  dec.compare(value, testValue) === 0 || (dec.compare(value, least) ?? -1) >= 0

/** What a card costs beside its balance, in dollars. The service sets the price: these tell it beforehand. */
export function cardFees(value: Figure, payWith: PayWith) {
  if (dec.compare(value, testValue) === 0) return { total: value }
  const base = dec.add(value, 10)
  const service = dec.mul(base, 0.03)
  const channel = payWith === 'wechat' ? dec.mul(dec.mul(base, 1.03), 0.03) : undefined
  return { card: '10', service, channel, total: dec.add(dec.add(base, service), channel ?? 0) }
}

/** $541.06, to the nearest cent. */
export const dollars = (amount: Figure): string => `$${dec.pad(dec.round(amount, 2), 2) ?? '--'}`

/** About so much in yuan, at the rate that the service goes by. */
export const inYuan = (amount: Figure): string => `¥${dec.pad(dec.round(dec.mul(amount, 7.04), 2), 2) ?? '--'}`

/** WeChat can't take money at present, in the words of the service. */
export const isWechatProblem = (message: string): boolean =>
  /微信支付创建失败|wxnative\s*fail|当日收款额度|商家的收款功能|被限制|merchant.*restrict/is.test(message)
