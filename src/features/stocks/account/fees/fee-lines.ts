/*
 * Turns the fee rules of a market into texts. feeLines makes a line of each rule and splits them
 * into the platform's fees and the market's, while leastFees tells the least amounts of the
 * platform's fees alone. Both read feeRules, ask isPlatformFee where a fee belongs, and take their
 * labels from one table of wordings. The texts are made at each call, so a result has to be asked
 * for again after the language changes.
 */
import { t, type TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import { type FeeRule, feeRules, isPlatformFee, type StockFee } from '@/trading/stocks/fee-rules'
import { currencyOf } from '@/trading/stocks/ordering'

export interface FeeLine {
  label: string
  value: string
  details: string[]
}

interface Wording {
  label: TextKey
  /** Who collects it, and what it isn't charged on. */
  details?: TextKey[]
}

/**
 * Partial, so a fee without a wording in its market still compiles; feeLine and leastFees then
 * translate an empty key as its label.
 */
const wordings: Record<StockMarket, Partial<Record<StockFee, Wording>>> = {
  US: {
    commissionAmount: { label: 'stockFee.us.platform.commission.label' },
    platformFeeAmount: { label: 'stockFee.us.platform.platformUsageFee.label' },
    settlementFeeAmount: {
      label: 'stockFee.us.market.clearingFee.title',
      details: ['stockFee.us.market.clearingFee.sub1'],
    },
    finraFeeAmount: { label: 'stockFee.us.market.tradingActivityFee.title', details: ['stockFee.us.market.finra'] },
    auditFeeAmount: { label: 'stockFee.us.market.catFee.title', details: ['stockFee.us.market.finra'] },
  },
  HK: {
    commissionAmount: { label: 'stockFee.hk.platform.commission.label' },
    platformFeeAmount: { label: 'stockFee.hk.platform.platformUsageFee.label' },
    settlementFeeAmount: {
      label: 'stockFee.hk.market.clearingFee.title',
      details: ['stockFee.hk.market.clearingFee.sub1'],
    },
    stampDutyAmount: {
      label: 'stockFee.hk.market.stampDuty.title',
      details: ['stockFee.hk.market.stampDuty.sub1', 'stockFee.hk.market.stampDuty.sub2'],
    },
    exchangeFeeAmount: {
      label: 'stockFee.hk.market.tradingFee.title',
      details: ['stockFee.hk.market.tradingFee.sub1'],
    },
    sfcFeeAmount: { label: 'stockFee.hk.market.sfcLevy.title', details: ['stockFee.hk.market.sfcLevy.sub1'] },
    frcFeeAmount: { label: 'stockFee.hk.market.frcLevy.title', details: ['stockFee.hk.market.frcLevy.sub1'] },
  },
}

/**
 * A rule with perShare is told as money per share, any other as a percentage: a rate of 0.0003
 * times 100 reads 0.03%. The details keep a fixed order, least, most, then the notes of the
 * wording, so the settlement fee in Hong Kong reads 0.0042%, 2 HKD, 100 HKD. The test compares
 * figures in just this order.
 */
function feeLine({ fee, perShare, rate, least, most, onlySales }: FeeRule, market: StockMarket): FeeLine {
  const { label = '', details = [] } = wordings[market][fee] ?? {}
  const money = (amount: string) => `${amount} ${currencyOf(market)}`
  // Keeps the least amount of a platform fee out of its line, since leastFees tells it.
  const isOwn = isPlatformFee(fee)
  return {
    label: t(label),
    value: perShare
      ? t(onlySales ? 'stockFee.perShareSold' : 'stockFee.perShare', { amount: money(perShare) })
      : t('stockFee.ofAmount', { percent: `${dec.mul(rate, 100)}%` }),
    details: [
      // The platform's own least amounts stand among the notes.
      ...(least && !isOwn ? [t('stockFee.atLeast', { amount: money(least) })] : []),
      ...(most ? [t('stockFee.atMost', { amount: money(most) })] : []),
      ...details.map(detail => t(detail)),
    ],
  }
}

/** What a trade in a market costs, in words: the platform's own fees, and those of the market. */
export function feeLines(market: StockMarket): { platform: FeeLine[]; market: FeeLine[] } {
  // Filtering keeps the order of feeRules, so lines appear as their rules are listed. Both groups
  // come from the same test with opposite answers, which puts a rule in one group and not in both.
  const linesOf = (isOwn: boolean) =>
    feeRules[market].filter(({ fee }) => isPlatformFee(fee) === isOwn).map(rule => feeLine(rule, market))
  return { platform: linesOf(true), market: linesOf(false) }
}

/** The least that the platform takes for an order. */
export const leastFees = (market: StockMarket): string[] =>
  feeRules[market]
    .filter(({ fee }) => isPlatformFee(fee))
    .map(({ fee, least }) =>
      t('stockFee.leastOf', {
        fee: t(wordings[market][fee]?.label ?? ''),
        amount: `${least} ${currencyOf(market)}`,
      }),
    )
