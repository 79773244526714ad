import { currentLocale, t } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { C2CUserInfo } from '../records'

export const isMerchant = (info?: C2CUserInfo): boolean => info?.shopStatus === 1

/** Their offers can be taken. */
export const isOnMarket = (info: C2CUserInfo): boolean =>
  isMerchant(info) && !info.hasC2cForUserBidden && !info.hasC2c2OrderForbidden

const month = 30 * 24 * 60 * 60_000

/** Whoever stopped being a merchant waits a month before the next application. */
export const mayApplyAgain = ({ cancelShopTime }: C2CUserInfo, now: number): boolean =>
  !cancelShopTime || now - cancelShopTime * 1000 > month

/** An average time such as "1h 2m 5s". Whoever has traded nothing yet has none, which must not read as a fast one. */
export function durationText(length?: number): string {
  const seconds = Math.floor(Number(length))
  if (!(seconds > 0)) return '--'
  const parts = [
    [Math.floor(seconds / 3600), 'c2c.hours'],
    [Math.floor((seconds % 3600) / 60), 'c2c.minutes'],
    [seconds % 60, 'c2c.seconds'],
  ] as const
  const gap = currentLocale() === 'en' ? ' ' : ''
  return parts
    .filter(([count]) => count > 0)
    .map(([count, unit]) => `${count}${t(unit)}`)
    .join(gap)
}

/** A fraction of 1 in percent. Whoever has traded nothing yet has none, which must not read as a bad one. */
export const rateText = (rate: Figure): string =>
  dec.plain(rate) === undefined ? '--' : `${fixedText(dec.round(dec.mul(rate, 100), 2))}%`

export const depositText = ({ bongAmount, bongCoin }: C2CUserInfo): string =>
  `${amountText(bongAmount || 0)} ${bongCoin || 'USDT'}`

export type Barrier = 'merchantBan' | 'ban' | 'leaving' | 'noMerchant' | 'month'

/** Why the user can't publish offers now. */
export function publishBarrier(info: C2CUserInfo): Barrier | undefined {
  if (info.hasC2c2OrderForbidden) return 'merchantBan'
  if (info.hasC2cForUserBidden) return 'ban'
  if (isMerchant(info)) return undefined
  return info.shopStatus === 6 ? 'leaving' : 'noMerchant'
}

/** Why the user can't apply to be a merchant now. */
export function applyBarrier(info: C2CUserInfo, now: number): Barrier | undefined {
  if (!mayApplyAgain(info, now)) return 'month'
  if (info.hasC2c2OrderForbidden) return 'merchantBan'
  return info.hasC2cForUserBidden ? 'ban' : undefined
}

/** Everything that a merchant is judged by, line by line. */
export function recordLines(info: C2CUserInfo): { label: string; value: string }[] {
  const trades = (count = 0) => t('c2c.trades', { count })
  return [
    { label: t('ct.tradedOrders'), value: String(info.tradeCountLast30Days ?? 0) },
    { label: t('ct.transactionRate'), value: rateText(info.tradeRateLast30Days) },
    { label: t('ct.buy'), value: trades(info.buyPercent) },
    { label: t('ct.averagePaymentTime'), value: durationText(info.avgPayTime) },
    { label: t('ct.forSale'), value: trades(info.sellPercent) },
    { label: t('ct.averageReleaseTime'), value: durationText(info.avgReleaseTime) },
    { label: t('ct.counterParties'), value: String(info.tradePartnerCountLast30Days ?? 0) },
  ]
}
