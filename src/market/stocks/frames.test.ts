/*
 * Feeds frames to readStockFrame and looks at what reaches the stock store and which hint comes
 * back. Every test starts with a new store, a signed-in user 7 and AAPL chosen, but the last
 * session seen lives in the module and passes from test to test.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { storage } from '@/host/storage'
import type { MarketSocketFrame } from '../frames'
import { readStockFrame } from './frames'
import { selectStock, useStock } from './stock'

beforeEach(() => {
  setActivePinia(createPinia())
  storage.set('token', 'a.b.c')
  storage.set('uid', '7')
  selectStock({ code: 'AAPL', name: 'Apple', market: 'US' })
})

const now = Date.now()
/**
 * The record travels as JSON text inside the frame, and readStockFrame has to parse it.
 */
const told = (type: string, record: object, channel?: string): MarketSocketFrame => ({
  type,
  channel,
  data: JSON.stringify(record),
})
/**
 * A field given as undefined vanishes in JSON.stringify, which is how a quote that names no stock
 * is made below.
 */
const quote = (fields: object) => told('jbhq', { symbol: 'AAPL', latestPrice: '100', preClose: '98', ...fields })
/**
 * Bid 99 and ask 101 lie around the usual price of 100, so this book fits it and doesn't fit 120.
 */
const book = (fields: object = {}) =>
  told('sdhq', { bid: { price: [99], volume: [1] }, ask: { price: [101], volume: [1] }, timestamp: now, ...fields })

test.each([
  ['its own', quote({ timestamp: now }), '100'],
  ['one without a time', quote({}), '100'],
  ['an old one', quote({ timestamp: now - 40_000 }), undefined],
  ["another stock's", quote({ symbol: 'TSLA' }), undefined],
  ["nobody's", quote({ symbol: undefined }), undefined],
  ['one that is no record', { type: 'jbhq', data: '{"symbol":' }, undefined],
])('of all quotes the stock on screen takes %s as told', (_, frame, price) => {
  readStockFrame(frame)
  expect(useStock().price).toBe(price)
})

test('a book stands only while it fits the price, and goes with its stock', () => {
  const stock = useStock()
  readStockFrame(book({ symbol: 'TSLA' }))
  expect(stock.book).toBeUndefined()
  readStockFrame(book())
  expect(stock.book?.bids).toEqual([{ price: 99, volume: 1 }])
  // A price of 120 throws out the book standing at 99 to 101. The same book is then refused until
  // a quote brings the price back to 100.
  readStockFrame(quote({ latestPrice: 120 }))
  expect(stock.book).toBeUndefined()
  readStockFrame(book())
  expect(stock.book).toBeUndefined()
  readStockFrame(quote({}))
  readStockFrame(book())
  selectStock({ code: 'TSLA', name: 'Tesla', market: 'US' })
  expect([stock.price, stock.quote, stock.book, stock.rule]).toEqual([undefined, undefined, undefined, undefined])
})

test('a new session is noticed once, and a clock that runs elsewhere every time', () => {
  // Quotes in earlier tests carry no session tag, so the first PreMarket is already a change and
  // the second is not. The last two run 90 seconds ahead; they are turned down before sessions are
  // compared, so the hint repeats.
  const hints = [
    quote({ hourTradingTag: 'PreMarket' }),
    quote({ hourTradingTag: 'PreMarket' }),
    quote({ hourTradingTag: 'Regular' }),
    quote({ timestamp: now + 90_000 }),
    quote({ timestamp: now + 90_000 }),
  ].map(readStockFrame)
  expect(hints).toEqual(['other session', undefined, 'other session', 'out of step', 'out of step'])
})

test('fills and orders are heard by their owner alone', () => {
  const stock = useStock()
  const fill = { symbol: 'AAPL', quantity: 2 }
  // The channel ends in the owner's uid: 8 is someone else, 7 is the user set up above.
  readStockFrame(told('close-position', fill, 'stock-close-position-filled-8'))
  expect(stock.closeFill).toBeUndefined()
  readStockFrame(told('close-position', fill, 'stock-close-position-filled-7'))
  expect(stock.closeFill).toMatchObject(fill)
  // Without a token even a channel ending in the user's own uid is ignored.
  storage.remove('token')
  readStockFrame(told('laster-price', { AAPL: 5 }, 'stock-laster-price-7'))
  expect(stock.heldPrices).toEqual({})
})
