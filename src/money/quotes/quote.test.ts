import { createPinia, setActivePinia } from 'pinia'
import { effectScope, ref } from 'vue'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { $api } from '@/api'
import type { RfqRequest } from './records'
import { usePair } from './pair'
import { useQuote } from './quote'
import type { QuoteWish } from './request'

vi.mock('@/host/page', () => ({ usePage: () => ({ isShown: true }), onPageShow: vi.fn() }))

const pair = { isTradable: true, quantityPrecision: 1, priceSignificantDigits: 2 }
const limits = { minQuantityPerTrade: 1, maxQuantityPerTrade: 9 }
let asked: { request: RfqRequest; answer: () => void; refuse: (refusal?: { code: number; msg: string }) => void }[]
const wish = ref<QuoteWish>()
const buy = (amount: string, pay = 'USD'): QuoteWish => ({ pay, receive: 'BTC', amount, counts: 'pay' })
let session: ReturnType<typeof useQuote>

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  asked = []
  vi.spyOn($api, 'coinPair').mockImplementation(async ({ coin0 }) => ({
    code: 200,
    msg: '',
    result: { isTransfer: false, matchCoinPars: [{ ...pair, ...limits, baseCoin: 'BTC', targetCoin: coin0 }] },
  }))
  vi.spyOn($api, 'Askrfq').mockImplementation(
    request =>
      new Promise(resolve => {
        const result = {
          rfqId: `${request.targetCoin} ${request.amount}`,
          viewPrice: '0.00001',
          sellAmount: request.amount,
          finalAddCoinAmount: '1',
          validRfqExpireTime: Date.now() / 1000 + 30,
        }
        asked.push({
          request,
          answer: () => resolve({ code: 200, msg: '', result }),
          refuse: refusal => resolve(refusal && { ...refusal, result: null as never }),
        })
      }),
  )
  wish.value = undefined
  const page = effectScope()
  session = page.run(() => useQuote(() => wish.value))!
  onTestFinished(() => page.stop())
})

const settle = (time = 500) => vi.advanceTimersByTimeAsync(time)

test('a quote belongs to what is wished now, whatever answers come late', async () => {
  wish.value = buy('50')
  await settle()
  wish.value = buy('80')
  await settle()
  asked[0]!.answer()
  await settle(0)
  expect([session.quote.value, session.isAsking.value]).toEqual([undefined, true])
  asked[1]!.answer()
  await settle(0)
  expect(session.quote.value).toMatchObject({ id: 'USD 80', paid: '80' })

  wish.value = buy('80', 'EUR')
  expect(session.quote.value).toBeUndefined()
  await settle()
  asked[2]!.answer()
  await settle(0)
  expect(session.quote.value?.request.coinPair).toBe('BTCEUR')
  expect(session.priceOf('BTC')).toBe('100000')
})

test('a quote that has run out says so until another one has come, and one that was used is gone', async () => {
  wish.value = buy('50')
  await settle()
  asked[0]!.answer()
  await settle(31_000)
  expect(session.isExpired.value).toBe(true)
  void session.refresh()
  await settle(0)
  asked[1]!.answer()
  await settle(300)
  expect(session.isExpired.value).toBe(false)
  session.drop()
  expect(session.quote.value).toBeUndefined()
})

test('a quote is renewed once it is old enough, but not under the eyes of a user who confirms it', async () => {
  const page = effectScope()
  let isRead = false
  page.run(() => useQuote(() => buy('50'), { renewEvery: 15_000 }).holdWhile(() => isRead))
  onTestFinished(() => page.stop())
  await settle(9500)
  asked[0]!.answer()
  await settle(14_000)
  expect(asked).toHaveLength(1)
  isRead = true
  await settle(5000)
  expect(asked).toHaveLength(1)
  isRead = false
  await settle(500)
  expect(asked).toHaveLength(2)
})

test.each([
  ['lives seven seconds', 7],
  ['whose end only the platform knows', undefined],
])('a quote that %s is there at any time', async (_, length) => {
  vi.mocked($api.Askrfq).mockImplementation(async ({ amount }) => {
    const validRfqExpireTime = length && Date.now() / 1000 + length
    const result = { rfqId: 'q', viewPrice: 1, sellAmount: amount, finalAddCoinAmount: '1', validRfqExpireTime }
    return { code: 200, msg: '', result }
  })
  const page = effectScope()
  const renewed = page.run(() => useQuote(() => buy('50'), { renewEvery: 15_000 }))!
  onTestFinished(() => page.stop())
  await settle()
  const found: boolean[] = []
  for (let second = 0; second < 30; second++) {
    found.push(renewed.current.value !== undefined)
    await settle(1000)
  }
  expect(found).not.toContain(false)
})

test('a quote for proceeds that go to somebody is gone with another payee', async () => {
  const to = (token: string): QuoteWish => ({ ...buy('50'), sendTo: { withdrawType: 3, symbol: 'BTC', token } })
  wish.value = to('mara')
  await settle()
  asked[0]!.answer()
  await settle(0)
  expect(asked[0]!.request.transferJsonStr).toContain('mara')
  expect(session.quote.value).toBeDefined()
  wish.value = to('noor')
  expect(session.quote.value).toBeUndefined()
})

test('a lost quote ends nothing: the old one stands while it holds, and the next is asked for by itself', async () => {
  const page = effectScope()
  const renewed = page.run(() => useQuote(() => buy('50'), { renewEvery: 15_000 }))!
  onTestFinished(() => page.stop())
  await settle()
  asked[0]!.answer()
  await settle(15_500)
  asked[1]!.refuse()
  await settle(0)
  expect([renewed.current.value?.paid, renewed.problem.value]).toEqual(['50', undefined])
  await settle(5500)
  expect(asked).toHaveLength(3)
  await settle(10_000)
  asked[2]!.refuse()
  await settle(0)
  expect([renewed.current.value, renewed.problem.value]).toEqual([undefined, 'refusal.noQuote'])
  await settle(5500)
  asked[3]!.answer()
  await settle(0)
  expect([renewed.current.value?.paid, renewed.problem.value]).toEqual(['50', undefined])
})

test('a question that nobody answers is given up and asked again', async () => {
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(time => {
    const ending = new AbortController()
    setTimeout(() => ending.abort(), time)
    return ending.signal
  })
  vi.mocked($api.Askrfq).mockImplementationOnce(
    (_, options) => new Promise(resolve => options?.signal?.addEventListener('abort', () => resolve(undefined))),
  )
  wish.value = buy('50')
  await settle(16_000)
  asked[0]?.answer()
  await settle(0)
  expect(session.current.value?.paid).toBe('50')
})

test('what only the user can mend is not asked for again and again', async () => {
  wish.value = buy('50')
  await settle()
  asked[0]!.refuse({ code: 7988, msg: 'Verify your identity first' })
  await settle(30_000)
  expect([asked.length, session.problem.value]).toEqual([1, 'Verify your identity first'])
})

test.each([
  ['is tradable', { baseCoin: 'BTC', targetCoin: 'USD', isTradable: true }, true],
  ['is not', { baseCoin: 'BTC', targetCoin: 'USD', isTradable: false }, false],
  ['says nothing of it', { baseCoin: 'BTC', targetCoin: 'USD' }, true],
])('an answer that is the one pair itself and %s', async (_, told, isTradable) => {
  const result = { ...told, isTransfer: false, matchCoinPars: [] }
  vi.mocked($api.coinPair).mockResolvedValue({ code: 200, msg: '', result })
  const page = effectScope()
  const pairing = page.run(() => usePair(() => ({ pay: 'USD', receive: 'BTC' })))!
  onTestFinished(() => page.stop())
  await settle(0)
  expect([pairing.pair.value?.baseCoin, pairing.isTradable.value]).toEqual(['BTC', isTradable])
})

test.each([
  ['too many questions', { code: 429, msg: 'Too many requests' }, true],
  ['no answer', undefined, true],
  ['a pair that there is not', { code: 400, msg: 'There is no such pair' }, false],
])('after %s a pair can be traded: %s %s', async (_, refusal, isTradable) => {
  const known = vi.mocked($api.coinPair).getMockImplementation()!
  vi.mocked($api.coinPair).mockImplementationOnce(async () => refusal && { ...refusal, result: null as never })
  const page = effectScope()
  const pairing = page.run(() => usePair(() => ({ pay: 'USD', receive: 'BTC' })))!
  onTestFinished(() => page.stop())
  await settle(0)
  expect([pairing.isTradable.value, pairing.match.value]).toEqual([isTradable, undefined])
  vi.mocked($api.coinPair).mockImplementation(known)
  await settle(5500)
  expect([pairing.isTradable.value, pairing.pair.value?.baseCoin]).toEqual([isTradable, isTradable ? 'BTC' : undefined])
})
