/*
 * Checks what a user is shown for a movement of money: its signed amount, status, tap target,
 * title and whether it is income. One builder makes a finished movement, and each row overrides
 * only what its case needs. Statuses are compared as text keys, whereas titles are compared as
 * English texts and need the locale set first.
 */
import { expect, test } from 'vitest'
import { setLocale } from '@/i18n'
import { isIncome, movementAmount, movementNames, movementStanding, movementTarget } from './movement'
import type { FundsTransaction } from './records'

/**
 * Status 3 counts as done. The two ids differ so that a target shows which one it took: trades
 * open by `relatedId`, other records by `transactionId`.
 */
const movement = (type: number, amount: number, rest: Partial<FundsTransaction> = {}): FundsTransaction => ({
  transactionId: 't1',
  relatedId: 'o1',
  type,
  showType: 'Anything',
  detailType: '',
  coinSymbol: 'USDT',
  coinIcon: '',
  amount,
  status: 3,
  timeAt: 0,
  ...rest,
})

const detail = { orderId: 't1' }
const done = 'Record.Status.Completed'
// In the last column a word is the reason for a freeze, an object the parameters of a page, and
// undefined means that a tap leads nowhere. A dividend's type lies within the range of share
// trades, yet it has no page.
test.each([
  ['a deposit', movement(1, 5), '+5', 'movements.received', detail],
  ['a withdrawal under review', movement(2, -5, { status: 5 }), '-5', 'nt.approving', 'withdraw'],
  ['a refused withdrawal', movement(2, -5, { status: 4 }), '-5', 'nt.failed', detail],
  ['money sent to another user', movement(10004, -5), '-5', done, detail],
  ['money from another user', movement(10004, 5), '+5', 'movements.received', detail],
  ['a swap paid', movement(9901, -5), '-5', done, { orderId: 'o1', isStock: 2 }],
  ['a share sold', movement(9820, 5, { stockType: 'SELL' }), '+5', 'movements.received', { orderId: 'o1', isStock: 1 }],
  ['a dividend', movement(9899, 5), '+5', 'nt.dividendIncome', undefined],
  ['coins held for a trade', movement(304, -5, { status: 2 }), '5', 'ct.frozenStatus', 'p2p'],
  ['coins given free again', movement(302, 5), '+5', 'wallet.unfrozen', undefined],
  ['a transfer on its way', movement(30, -0.00045, { status: 2 }), '-0.00045', 'movements.onItsWay', detail],
  ['money still on its way to the user', movement(32, 5, { status: 2 }), '+5', 'movements.onItsWay', detail],
])('%s', (_, wanted, amount, status, target) => {
  expect([movementAmount(wanted), movementStanding(wanted)]).toEqual([amount, status])
  const found = movementTarget(wanted)
  if (typeof target === 'string') expect(found).toEqual({ freeze: target })
  else if (target) expect(found).toMatchObject({ params: target })
  else expect(found).toBeUndefined()
})

/**
 * Type 10009 owns `fiatWithdrawVO`, so this part is kept and its `userName` is the name shown.
 */
const mara = { userName: 'Mara', userId: '7', payAmount: 5, qxFee: 0, orderId: 'o1' }
/**
 * The sign picks the side: a positive amount is the coin received, a negative one the coin paid,
 * and `otherCoin` is the opposite side.
 */
const swapped = (coinSymbol: string, amount: number, otherCoin?: string) =>
  movement(amount > 0 ? 9902 : 9901, amount, { coinSymbol, otherCoin })

// USD 950 received for BTC reads "Sold BTC", because BTC is less like money than USD. An untold
// other side counts as money, so BTC received alone is "Bought BTC". For trades between users the
// kind, "P2P", takes the place of the detail "Buy".
test.each([
  ['Sent to Mara', undefined, movement(10009, -5, { fiatWithdrawVO: mara })],
  // What hasn't arrived wasn't sent, yet it still says to whom.
  ['Anything', 'Mara', movement(10009, -5, { fiatWithdrawVO: mara, status: 2 })],
  ['Anything', 'Mara', movement(10009, -5, { fiatWithdrawVO: mara, status: 4 })],
  ['Set aside', 'Anything', movement(301, -5, { status: 2 })],
  ['Sold BTC', undefined, swapped('BTC', -0.01, 'USD')],
  ['Sold BTC', undefined, swapped('USD', 950, 'BTC')],
  ['Bought BTC', undefined, swapped('USDT', -950, 'BTC')],
  ['Bought USDT', undefined, swapped('USDT', 950, 'USD')],
  ['Swapped ETH for BTC', undefined, swapped('BTC', 0.01, 'ETH')],
  // The platform needn't tell the other side.
  ['Bought BTC', undefined, swapped('BTC', 0.01)],
  ['Bought shares', 'Tesla', movement(9811, -5, { detailType: 'Tesla' })],
  ['Sold shares', 'Tesla', movement(9820, 5, { detailType: 'Tesla' })],
  ['Bought USDT', 'P2P', movement(7, 5, { showType: 'C2C', detailType: 'Buy' })],
  ['P2P', undefined, movement(302, 5, { showType: 'C2C' })],
  ['Anything', 'More closely', movement(60, 5, { detailType: 'More closely' })],
])('%s, %s', async (title, more, wanted) => {
  // Must be awaited before the names are made, as they are translated at the moment of the call.
  await setLocale('en')
  expect(movementNames(wanted)).toEqual({ title, more })
})

test('only money that came is income', () => {
  // All four amounts are positive, so the sign can't decide: the second was refused, the third
  // isn't done, and the last was only released.
  const movements = [movement(32, 5), movement(32, 5, { status: 4 }), movement(32, 5, { status: 1 }), movement(302, 5)]
  expect(movements.map(isIncome)).toEqual([true, false, false, false])
})
