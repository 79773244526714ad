import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { useQuote } from './quote'
import { type AtQuote, useQuotedOrder } from './quoted-order'

vi.mock('@/host/page', () => ({ usePage: () => ({ isShown: true }), onPageShow: vi.fn(), onBackPress: vi.fn() }))
vi.mock('@/kit/place', () => ({ usePlace: () => ({ isOnTop: () => true, isOpen: () => true }) }))

const pair = { baseCoin: 'BTC', targetCoin: 'USD', isTradable: true, quantityPrecision: 1, priceSignificantDigits: 2 }
const limits = { minQuantityPerTrade: 1, maxQuantityPerTrade: 9 }
const accepted = { code: 200, msg: '', result: null }
const send = vi.fn<(order: AtQuote, secret: string) => Promise<ApiResponse<null> | undefined>>()
const done = vi.fn()
const help = vi.fn(() => false)
/** What 50 dollars bring in each quote, one after the other. */
let prices: string[]
let asked: number

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  for (const mock of [send, done, help]) mock.mockClear()
  send.mockResolvedValue(accepted)
  prices = ['3', '2', '4']
  asked = 0
  vi.spyOn($api, 'coinPair').mockResolvedValue({
    code: 200,
    msg: '',
    result: { isTransfer: false, matchCoinPars: [{ ...pair, ...limits }] },
  })
  vi.spyOn($api, 'Askrfq').mockImplementation(async ({ amount: sellAmount }) => {
    const finalAddCoinAmount = prices[asked++]
    if (!finalAddCoinAmount) return undefined
    const validRfqExpireTime = Date.now() / 1000 + 30
    const result = { rfqId: `q${asked}`, viewPrice: 1, sellAmount, finalAddCoinAmount, validRfqExpireTime }
    return { code: 200, msg: '', result }
  })
})

const settle = (time = 0) => vi.advanceTimersByTimeAsync(time)

async function open(options: { renewsItself?: boolean } = {}) {
  const page = effectScope()
  onTestFinished(() => page.stop())
  const order = page.run(() => {
    const quoting = useQuote(() => ({ pay: 'USD', receive: 'BTC', amount: '50', counts: 'pay' }), {
      renewEvery: 15_000,
    })
    const next = (): AtQuote | undefined => {
      const { id: quoteId, expiresAt, paid = 0, received = 0 } = quoting.current.value ?? {}
      return quoteId === undefined ? undefined : { quoteId, expiresAt, paid, received }
    }
    return useQuotedOrder<AtQuote, null>({ quoting, next, about: () => ({ rows: [] }), send, done, help, ...options })
  })!
  await settle(600)
  order.confirm()
  return order
}

const shown = ({ order, isConfirming, isWorse }: Awaited<ReturnType<typeof open>>) =>
  isConfirming.value && `${order.value?.quoteId} ${order.value?.received} ${isWorse.value ? 'worse' : ''}`.trim()

test('what stands on the confirmation stays while it is read, and what ran out there is sent only after a new look', async () => {
  const order = await open()
  await settle(20_000)
  expect(shown(order)).toBe('q1 3')
  await settle(11_000)
  await order.send('the PIN')
  expect([send.mock.calls.length, order.isOver.value]).toEqual([0, true])

  void order.renew()
  await settle()
  expect([shown(order), order.isOver.value]).toEqual(['q2 2 worse', false])
  await order.send('the PIN')
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ quoteId: 'q2' }), 'the PIN', expect.anything())
  expect(done).toHaveBeenCalledOnce()
})

test('a confirmation that renews itself shows the next quote, or says that there is none', async () => {
  prices = ['3', '4']
  const order = await open({ renewsItself: true })
  await settle(31_000)
  expect(shown(order)).toBe('q2 4')
  await settle(31_000)
  expect([order.isOver.value, order.problem.value]).toEqual([true, 'refusal.noQuote'])
  await order.send()
  expect(send).not.toHaveBeenCalled()
})

test.each([
  ['that its quote had run out', { code: 9999, msg: 'Expired' }, 'q2 2 worse'],
  ['for another reason', { code: 500, msg: 'Closed' }, false],
])('an order that is refused %s: its quote serves no second time', async (_, refusal, expected) => {
  send.mockResolvedValueOnce({ ...refusal, result: null })
  const order = await open()
  await order.send()
  await settle()
  expect([shown(order), help.mock.calls.length]).toEqual([expected, 1])
  order.confirm()
  await order.send()
  expect(send.mock.calls.map(([{ quoteId }]) => quoteId)).toEqual(['q1', 'q2'])
})
