/*
 * Checks that the fee texts of both markets carry the right figures in each of three languages.
 * The texts of a market are joined, just the numbers with a unit are pulled out, and these are
 * compared in order, so wording may change while a lost, added or reordered figure fails.
 */
import { expect, test } from 'vitest'
import { setLocale } from '@/i18n'
import type { StockMarket } from '@/lib/market-calendar'
import { type FeeLine, feeLines, leastFees } from './fee-lines'

const figures: Record<StockMarket, { platform: string; market: string; least: string }> = {
  US: {
    platform: '0.0049 USD, 0.005 USD',
    market: '0.003 USD, 0.000166 USD, 0.01 USD, 8.30 USD, 0.000035 USD',
    least: '0.99 USD, 1 USD',
  },
  HK: {
    platform: '0.03%, 0.03%',
    market: '0.0042%, 2 HKD, 100 HKD, 0.1%, 1 HKD, 0.00565%, 0.01 HKD, 0.0027%, 0.01 HKD, 0.00015%',
    least: '9 HKD, 15 HKD',
  },
}

/**
 * A unit has to follow the number at once: "0.03%" or "2 HKD" counts, a bare number in a sentence
 * doesn't.
 */
const figuresIn = (texts: string[]) =>
  [...texts.join(' ').matchAll(/[\d.]+(%| USD| HKD)/g)].map(([text]) => text).join(', ')
const textsOf = (lines: FeeLine[]) => lines.flatMap(({ value, details }) => [value, ...details])

test.each(['en', 'zh', 'zhhant'])('each fee is told with its own figures in %s', async language => {
  await setLocale(language)
  for (const market of ['US', 'HK'] as const) {
    const lines = feeLines(market)
    const told = { platform: figuresIn(textsOf(lines.platform)), market: figuresIn(textsOf(lines.market)) }
    expect({ ...told, least: figuresIn(leastFees(market)) }).toEqual(figures[market])
  }
})
