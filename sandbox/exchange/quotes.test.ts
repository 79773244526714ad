// @vitest-environment node
import { expect, test } from 'vitest'
import type { CoinPairMatch, PairPrice } from '../../src/money/quotes/records.ts'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'

test.each(['usual', 'turned'])('two coins have one pair and one price, whichever is named first (%s)', async name => {
  const { url, stop } = await startSandbox()
  const client = await new Client(url).signIn(demo)
  // Prices must stand still, or the two answers compared below could differ merely because time
  // has passed.
  await client.steer('freeze-prices')
  await client.steer('pairs', { name })
  const ask = async (coin0: string, coin1: string) => {
    const { matchCoinPars } = (await client.call<CoinPairMatch>('coinPair', { coin0, coin1 })).result
    const price = await client.call<PairPrice>('fineGrainedCoinPrice', { fromCoin: coin0, toCoin: coin1 })
    return { base: matchCoinPars[0]?.baseCoin, isDear: Number(price.result.p) > 1 }
  }
  const found = await ask('BTC', 'ETH')
  // Equal in both the base coin and the side of 1 on which the price lies.
  expect(await ask('ETH', 'BTC')).toEqual(found)
  // BTC is worth more than ETH, so the price exceeds 1 exactly when BTC is the base, in either
  // shape.
  expect(found.isDear).toBe(found.base === 'BTC')
  await stop()
})
