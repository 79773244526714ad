import { expect, it } from 'vitest'
import type { C2CTradeOrder } from '../records'
import { orderNumberIn } from '../older/order-link'
import {
  cancelledBy,
  clockText,
  comesFromOffer,
  contactOf,
  deadlineOf,
  hasPaidTo,
  payeeFields,
  statusKey,
} from './order'

const order = (change: Partial<C2CTradeOrder> = {}): C2CTradeOrder => ({
  orderNo: 'P1',
  status: 0,
  userBuyOrSellStatus: 0,
  buyerIsAppeal: false,
  sellerIsAppeal: false,
  creator: true,
  createTime: 1_000_000,
  payTime: 0,
  autoCancelTimeAt: 2200,
  cancelMessage: '',
  name: '',
  sellerReceiveCode: '',
  userExJson: '',
  payType: 3,
  fiat: 'CNY',
  fiatAmount: '700',
  coin: 'USDT',
  coinCount: '96',
  coinPrice: '7.3',
  shopId: '7',
  sellerName: 'Shop',
  sellerIsShopUser: true,
  buyerName: 'Lin',
  buyerIsShopUser: false,
  ...change,
})

it.each([
  ['a buyer who has to pay', {}, 'ct.waitingBuyerPayment'],
  ['a buyer who has paid', { status: 2 }, 'ct.waitSellerConfirmPayment'],
  ['a seller who has to look', { status: 2, userBuyOrSellStatus: 1 }, 'ct.pleaseConfirmReceiptNew'],
  ['whoever has appealed', { status: 2, buyerIsAppeal: true }, 'ct.inAppeal'],
  ['the other side of an appeal', { status: 2, sellerIsAppeal: true }, 'ct.waitSellerConfirmPayment'],
  ['an appeal that is settled', { status: 3, buyerIsAppeal: true }, 'ct.completed'],
] as const)('says how an order stands: %s', (_, change, key) => {
  expect(statusKey(order(change))).toBe(key)
})

it.each([
  ['to pay', {}, 2_200_000],
  ['to release the coins, five minutes from the payment', { status: 2, payTime: 2000 }, 2_300_000],
  ['none once it has ended', { status: 1 }, undefined],
] as const)('knows the time that is left: %s', (_, change, time) => {
  expect(deadlineOf(order(change))).toBe(time)
})

it('writes long waits in minutes', () => {
  expect([clockText(5700), clockText(9)]).toEqual(['95:00', '00:09'])
})

it.each([
  ['a buyer who gave a reason', { cancelMessage: '价格不合适' }, 'buyer'],
  ['time that ran out', { cancelMessage: '' }, 'time'],
  ['a decision about a paid order', { payTime: 2000 }, 'platform'],
] as const)('tells apart who ended an order: %s', (_, change, who) => {
  expect(cancelledBy(order(change))).toBe(who)
})

it('shows nobody where to pay for an order that has run out of time', () => {
  const cancelled = [order({ status: 1 }), order({ status: 1, payTime: 2000 })]
  expect(cancelled.map(hasPaidTo)).toEqual([false, true])
})

const contact = (orderDirection: string) => JSON.stringify({ key: 'tg', value: '@mara', orderDirection })
it.each([
  ['the other side left it', { userExJson: contact('sell') }, '@mara'],
  ['the user left it', { userExJson: contact('buy') }, undefined],
  ['a seller reads the buyer’s', { userExJson: contact('buy'), userBuyOrSellStatus: 1 }, '@mara'],
  ['nobody left one', { userExJson: '' }, undefined],
  ['it can’t be read', { userExJson: '{' }, undefined],
] as const)('shows a contact to whom it is for: %s', (_, change, value) => {
  expect(contactOf(order(change))?.value).toBe(value)
})

it.each([
  ['their own offer', {}, true],
  ['a merchant who took somebody else’s', { userExJson: contact('sell') }, false],
  ['nobody’s offer', { sellerIsShopUser: false }, false],
] as const)('knows where a seller’s coins go back to: %s', (_, change, expected) => {
  expect(comesFromOffer(order({ userBuyOrSellStatus: 1, ...change }))).toBe(expected)
})

it.each([
  ['a card', { sellerReceiveCode: '6228', bankName: 'Bank' }, ['6228', 'Bank']],
  ['a missing account, for which no name stands in', { bankName: 'Bank' }, ['', 'Bank']],
  ['Interac', { payType: 12, sellerReceiveCode: 'a@b.c', payNote: '' }, ['a@b.c', '']],
  ['Revolut with its picture', { payType: 15, username: 'lin', receiveCode: '/code.png' }, ['lin', '', '/code.png']],
] as const)('tells where to pay: %s', (_, change, values) => {
  expect(payeeFields(order(change)).map(({ value }) => value)).toEqual(values)
})

it.each([
  [{ orderNo: 'P1' }, 'P1'],
  [{ item: '{"orderNo":"P2","sellerReceiveCode":"a stranger"}' }, 'P2'],
  [{ item: '{"orderNo":{}}' }, ''],
  [{ item: 'null' }, ''],
  [{}, ''],
])('takes nothing but the number of an order from a link: %j', (options, number) => {
  expect(orderNumberIn(options)).toBe(number)
})
