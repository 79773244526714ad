import { expect, test } from 'vitest'
import { setLocale } from '@/i18n'
import { isIncome, movementAmount, movementNames, movementStatus, movementTarget } from './movement'
import type { FundsTransaction } from './records'

const movement = (type: number | string, amount: number, rest: Partial<FundsTransaction> = {}): FundsTransaction => ({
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
test.each([
  ['a deposit', movement(1, 5), '+5', 'nt.transferredIn', detail],
  ['a withdrawal under review', movement(2, -5, { status: 5 }), '5', 'ct.frozenStatus', 'withdraw'],
  ['a refused withdrawal', movement(2, -5, { status: '4' }), '-5', 'nt.failed', detail],
  ['money sent to another user', movement(10004, -5), '-5', 'nt.transferredOut', detail],
  ['money from another user', movement('10004', 5), '+5', 'nt.transferredIn', detail],
  ['a swap paid', movement('9901', -5), '-5', 'nt.alreadyPaid', { orderId: 'o1', isStock: 2 }],
  ['coins bought with a card', movement(400, 5), '+5', 'nt.alreadyBought', detail],
  ['a share sold', movement(9820, 5, { stockType: 'SELL' }), '+5', 'nt.filledSell', { orderId: 'o1', isStock: 1 }],
  ['a dividend', movement(9899, 5), '+5', 'nt.dividendIncome', undefined],
  ['coins held for a trade', movement(304, -5), '5', 'ct.frozenStatus', 'p2p'],
  ['coins sold to another user', movement(311, -5), '-5', 'nt.alreadySold', detail],
  ['coins bought from one', movement(312, 5), '+5', 'nt.alreadyBought', detail],
  ['coins given free again', movement(302, 5), '+5', 'wallet.unfrozen', undefined],
  ['a transfer on its way', movement(30, -0.00045, { status: 2 }), '0.00045', 'ct.frozenStatus', detail],
  ['money still on its way to the user', movement(32, 5, { status: 2 }), '+5', 'movements.onItsWay', detail],
])('%s', (_, wanted, amount, status, target) => {
  expect([movementAmount(wanted), movementStatus(wanted)]).toEqual([amount, status])
  const found = movementTarget(wanted)
  if (typeof target === 'string') expect(found).toEqual({ freeze: target })
  else if (target) expect(found).toMatchObject({ params: target })
  else expect(found).toBeUndefined()
})

test('both sides of a swap say what became what', async () => {
  await setLocale('en')
  const sides = [
    movement(9901, -0.01, { coinSymbol: 'BTC', otherCoin: 'USD' }),
    movement(9902, 950, { coinSymbol: 'USD', otherCoin: 'BTC' }),
  ]
  for (const side of sides) expect(movementNames(side)).toEqual({ title: 'Swapped to USD', from: 'From BTC' })
  expect(movementNames(movement(9901, -5))).toEqual({ title: 'Anything' })
})

test('only money that came is income', () => {
  const movements = [movement(32, 5), movement(32, 5, { status: 4 }), movement(32, 5, { status: 1 }), movement(302, 5)]
  expect(movements.map(isIncome)).toEqual([true, false, false, false])
})
