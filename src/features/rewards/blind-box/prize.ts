import { t } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { readRecord } from '@/lib/values'
import type { CouponWorth } from '@/money/coupons/effects'
import { readReward, type Reward, rewardKind } from '@/money/coupons/reward'
import type { BoxPrize } from './records'

interface Value {
  amount?: Figure
  unit?: string
}

/** `1,000 USDT`, and where the text is nothing else also `10USDT` or `0.1股`. */
function readAmount(text: string, gap = '\\s*'): Value {
  const [, amount, unit] = new RegExp(`(\\d[\\d,]*(?:\\.\\d+)?)${gap}([a-z\\u4e00-\\u9fa5]+)`, 'i').exec(text) ?? []
  return { amount: amount?.replaceAll(',', ''), unit }
}

function readValue(value: unknown): Value {
  const record = readRecord(value) as (Value & { value?: Figure; currency?: string }) | undefined
  if (record) return { amount: record.amount ?? record.value, unit: record.unit ?? record.currency }
  const text = String(value ?? '').trim()
  const number = text.replaceAll(',', '')
  return dec.plain(number) ? { amount: number } : readAmount(text)
}

/** What the prize is worth, from where the platform says so first. */
function worthOf({ prizeValue, prizeName = '', extraInfo }: BoxPrize): CouponWorth {
  const [told, inName] = [readValue(prizeValue), readAmount(prizeName, '\\s+')]
  const { amount, unit } = dec.isPositive(told.amount) ? told : inName
  return { amount, unit, ...readRecord(extraInfo) }
}

const minutes: [RegExp, number][] = [
  [/(\d+)\s*(?:天|day)/i, 1440],
  [/(\d+)\s*(?:小时|hour)/i, 60],
  [/(\d+)\s*(?:分钟|min)/i, 1],
]

/** How long a position may be held, as a description says it. */
function holdMinutes(text = ''): number | undefined {
  for (const [unit, length] of minutes) {
    const count = Number(unit.exec(text)?.[1])
    if (count) return count * length
  }
  return undefined
}

/** The market of a prize that doesn't name one stands in its words. */
const marketIn = (text: string) => (/股票|stock/i.test(text) && !/加密|合约|crypto|contract/i.test(text) ? 2 : 1)

/** A prize as the coupon that the user now has. Nothing for a kind that this version doesn't know. */
export function readPrize(prize: BoxPrize): Reward | undefined {
  if (!rewardKind(prize.prizeType)) return undefined
  const { prizeName = '', prizeDesc = '', marketType, maxHoldTime, userCouponId, limitTime } = prize
  const worth = worthOf(prize)
  const [, market, symbol] = /\b(?!USDT?\b|HKD\b)(US|HK)\s*([a-z]+)/i.exec(prizeName) ?? []
  return readReward({
    id: userCouponId ?? '',
    type: prize.prizeType,
    status: 0,
    isUnlock: true,
    name: prizeName,
    info: prizeDesc,
    marketType: marketType ?? marketIn(`${prizeName} ${prizeDesc}`),
    limitTime,
    maxHoldTime: maxHoldTime || holdMinutes(prizeDesc),
    extraInfo: { market: market?.toUpperCase(), symbol, ...worth },
  })
}

export const prizeName = ({ prizeName }: BoxPrize): string => prizeName || t('blindbox.prize')
