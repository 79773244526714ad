/*
 * Makes the labelled figures of a stock from its quote and the data of its company, in two groups.
 * Each value is a finished text, and both arguments may be missing, so the labels can stand before
 * any data has come.
 */
import { t } from '@/i18n'
import { amountText, fixedText, shortText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { StockCompany, StockQuote } from '@/market/stocks/records'

/**
 * Takes a fraction, not a percentage: 0.0123 gives 1.23% and 0.5 gives 50.00%. It multiplies
 * before it rounds, so the two decimals are those of the percentage.
 */
const percentText = (fraction: Figure): string => {
  const percent = dec.round(dec.mul(fraction, 100), 2)
  return percent === undefined ? '--' : `${dec.pad(percent, 2)}%`
}

/** What most people look for first, and the rest. The platform tells 0 where it doesn't know a price. */
export function keyFigures(quote: Partial<StockQuote> = {}, company: StockCompany = {}, decimals = 2) {
  // Anything that isn't above zero reads "--". Volumes and the market value don't pass through
  // here.
  const price = (figure: Figure) => (dec.isPositive(figure) ? fixedText(figure, decimals) : '--')
  const first = [
    { label: t('ct.highestPrice'), value: price(quote.high) },
    { label: t('ct.lowestPrice'), value: price(quote.low) },
    { label: t('stockDetail.sharesTraded'), value: shortText(company.volume) },
    { label: t('ct.priceEarningsRatio'), value: amountText(company.peTTM, 2) },
  ]
  const rest = [
    { label: t('ct.openingPrice'), value: price(quote.open) },
    { label: t('ct.closingPrice'), value: price(quote.close) },
    { label: t('stockDetail.yearHigh'), value: price(company.week52High) },
    { label: t('stockDetail.yearLow'), value: price(company.week52Low) },
    { label: t('stockDetail.turnover'), value: shortText(company.amount) },
    { label: t('ct.turnoverRate'), value: percentText(company.turnoverRate) },
    { label: t('ct.totalMarketValue'), value: shortText(company.marketValue) },
    { label: t('ct.shareholdingGrowthRate'), value: percentText(company.halfYearHolderNumsRatio) },
  ]
  return { first, rest }
}
