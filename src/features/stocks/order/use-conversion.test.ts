/*
 * Runs `useConversion` on fake timers against mocked pair, quote and order requests, and counts
 * what is quoted and ordered. `open` creates a conversion in its own effect scope and waits for
 * its first quote, and the tests then change the amount or convert. The mocks are shared by the
 * whole file, so `beforeEach` clears the recorded calls and restores the normal pair.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { $api } from '@/api'
import type { CoinPairMatch } from '@/money/quotes/records'
import { type Conversion, useConversion } from './use-conversion'

// Vitest hoists these mocks above the imports, so the conversion finds a shown page and a place on
// top although no component is mounted.
vi.mock('@/host/page', () => ({ usePage: () => ({ isShown: true }), onPageShow: vi.fn(), onBackPress: vi.fn() }))
vi.mock('@/kit/place', () => ({
  usePlace: () => ({ isOnTop: () => true, isOpen: () => true }),
  useReturn: () => async () => true,
}))

/**
 * A precision of 0.01 leaves two decimals, which is why 12.349 is quoted as 12.34 below.
 */
const pairOf = (coin: string): CoinPairMatch => ({
  isTransfer: false,
  matchCoinPars: [
    {
      baseCoin: coin,
      targetCoin: 'USD',
      isTradable: true,
      quantityPrecision: '0.01',
      priceSignificantDigits: 4,
      minQuantityPerTrade: 1,
      maxQuantityPerTrade: 9000,
    },
  ],
})
const pairs = vi.fn(pairOf)
const quoted = vi.fn<(amount: string) => void>()
const order = vi.fn<typeof $api.addOrder>()
const settled = vi.fn()
/**
 * Not reset between tests, so the ids run on through the file. The test that expects q1 to q3 has
 * to stay the first one that gets quotes.
 */
let quotes = 0

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  for (const mock of [order, settled, quoted]) mock.mockReset()
  pairs.mockImplementation(pairOf)
  vi.spyOn($api, 'addOrder').mockImplementation(order)
  vi.spyOn($api, 'coinPair').mockImplementation(async ({ coin0 }) => ({ code: 200, msg: '', result: pairs(coin0) }))
  vi.spyOn($api, 'Askrfq').mockImplementation(async ({ amount }) => {
    quoted(amount)
    const validRfqExpireTime = Date.now() / 1000 + 30
    const result = { rfqId: `q${++quotes}`, viewPrice: 1, sellAmount: amount, finalAddCoinAmount: amount }
    return { code: 200, msg: '', result: { ...result, validRfqExpireTime } }
  })
})

const taken = (orderStatus: string) => ({
  code: 200,
  msg: '',
  result: { orderStatus, orderId: '1', id: '1', cryptoAmount: 1 },
})

const settle = (time = 600) => vi.advanceTimersByTimeAsync(time)

async function open(symbol: string, available: string): Promise<Conversion> {
  const page = effectScope()
  onTestFinished(() => page.stop())
  const conversion = page.run(() => useConversion({ symbol, available }, 'USD', { settled, help: () => false }))!
  await settle()
  return conversion
}

test('each quote is used once, and of two coins the one that was refused can be converted again', async () => {
  const [usdt, usdc] = [await open('USDT', '12.349'), await open('USDC', '35.5')]
  expect(quoted.mock.calls.flat()).toEqual(['12.34', '35.5'])
  order.mockResolvedValueOnce(taken('SUCCESS'))
  // The refusal uses up q2, so the second coin must come back with a fresh quote, q3, beside the
  // message.
  order.mockImplementationOnce(async () => ({ code: 9999, msg: 'Expired', result: null as never }))
  for (const _ of [1, 2]) for (const conversion of [usdt, usdc]) conversion.convert()
  await settle()
  expect(order.mock.calls.map(([{ requestForQuoteId }]) => requestForQuoteId)).toEqual(['q1', 'q2'])
  expect([usdt.received.value, usdt.isOver.value]).toEqual(['12.34', true])
  expect([usdc.isOver.value, usdc.problem.value, usdc.quote.value?.id]).toEqual([false, 'Expired', 'q3'])
  expect(settled).toHaveBeenCalledTimes(2)
})

// Both answers leave the outcome open, so the second `convert` must send nothing. The wait of 20
// seconds is longer than the renewal interval and shows that quoting has stopped too.
test.each([
  ['without an answer', undefined],
  ['that was taken and may be filled later', taken('PENDING')],
])('a conversion %s is not repeated', async (_, answer) => {
  const usdt = await open('USDT', '100')
  order.mockResolvedValueOnce(answer)
  usdt.convert()
  await settle()
  usdt.convert()
  await settle(20_000)
  expect([usdt.isUnknown.value, order.mock.calls.length, quoted.mock.calls.length]).toEqual([true, 1, 1])
})

// The one quote counted is for the 100 entered at the start; the changed amount must add none and
// clear the one on screen.
test.each([
  ['more than there is', '100.01'],
  ['nothing', ''],
])('%s is never quoted', async (_, amount) => {
  const usdt = await open('USDT', '100')
  usdt.amount.value = amount
  await settle()
  expect([usdt.quote.value, quoted.mock.calls.length]).toEqual([undefined, 1])
})

test('a coin without a pair is told, and nothing is asked', async () => {
  pairs.mockImplementation(() => ({ isTransfer: false, matchCoinPars: [] }))
  const usdt = await open('USDT', '100')
  expect([usdt.isReady.value, Boolean(usdt.problem.value), quoted.mock.calls.length]).toEqual([false, true, 0])
})
