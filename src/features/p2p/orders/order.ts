import type { TextKey } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import { readRecord } from '@/lib/values'
import { dec } from '@/lib/decimal'
import { pad } from '@/lib/times'
import { fiatCode } from '../currency'
import { type FieldKey, fieldsOf } from '../payment-methods/methods'
import type { C2CContactInfo, C2CTradeOrder } from '../records'

type Order = C2CTradeOrder

export type Stage = 'unpaid' | 'paid' | 'done' | 'cancelled'
const stages = { 0: 'unpaid', 1: 'cancelled', 2: 'paid', 3: 'done' } as const
export const stageOf = ({ status }: Pick<Order, 'status'>): Stage => stages[status]

export const isBuyer = (order: Pick<Order, 'userBuyOrSellStatus'>): boolean => order.userBuyOrSellStatus === 0

/** Whether this user has appealed; what the other side did changes nothing on this one. */
export const hasAppealed = (order: Order): boolean => (isBuyer(order) ? order.buyerIsAppeal : order.sellerIsAppeal)

const timeToRelease = 5 * 60_000

/** On the platform's clock: until when the buyer has to pay, or the seller to release the coins. */
export function deadlineOf(order: Order): number | undefined {
  if (stageOf(order) === 'unpaid') return order.autoCancelTimeAt * 1000
  return stageOf(order) === 'paid' && order.payTime ? order.payTime * 1000 + timeToRelease : undefined
}

/** Minutes and seconds. */
export const clockText = (seconds: number): string => `${pad(Math.floor(seconds / 60))}:${pad(seconds % 60)}`

const waiting = {
  unpaid: ['ct.waitingBuyerPayment', 'ct.waitingBuyerPayment'],
  paid: ['ct.waitSellerConfirmPayment', 'ct.pleaseConfirmReceiptNew'],
} as const

/** The key of how the order stands, for whoever looks. */
export function statusKey(order: Order): TextKey {
  const stage = stageOf(order)
  if (stage === 'done') return 'ct.completed'
  if (stage === 'cancelled') return 'ct.cancelled'
  return hasAppealed(order) ? 'ct.inAppeal' : waiting[stage][order.userBuyOrSellStatus]
}

/** Why an order ended without a trade. Only its buyer's own cancelling comes with a reason. */
export function cancelledBy({ cancelMessage, payTime }: Order): 'buyer' | 'platform' | 'time' {
  if (cancelMessage) return 'buyer'
  return payTime ? 'platform' : 'time'
}

/** Reasons travel in Chinese, whatever the app's language. */
export const cancelReasons = [
  { value: '我不想交易了', label: 'ct.doNotWantToTrade' },
  { value: '价格不合适', label: 'ct.priceNotRight' },
  { value: '对方被风控了，无法交易', label: 'ct.otherPartyRiskControl' },
] as const

export const moneyOf = ({ fiat, fiatAmount }: Pick<Order, 'fiat' | 'fiatAmount'>): string =>
  moneyText(fiatCode(fiat), fiatAmount)

export const coinsOf = ({ coin, coinCount }: Pick<Order, 'coin' | 'coinCount'>): string =>
  `${dec.plain(coinCount) ?? '--'} ${coin}`

const contactLabels: Record<C2CContactInfo['key'], TextKey> = {
  wx: 'c2c.contactPopup.wx',
  phone: 'c2c.contactPopup.phone',
  tg: 'c2c.contactPopup.tg',
  whatsApp: 'c2c.contactPopup.whatsApp',
}
export const contactTypes = Object.entries(contactLabels).map(([value, label]) => ({
  value: value as C2CContactInfo['key'],
  label,
}))

/** What whoever took the offer left for the other side, and whether that was to "buy" or to "sell". */
const readContact = ({ userExJson }: Order) => readRecord<Record<string, unknown>>(userExJson) ?? {}

/** How the other side can be reached, if it was they who left a contact. `label` is a key. */
export function contactOf(order: Order): { label: TextKey; value: string } | undefined {
  const { key, value, orderDirection } = readContact(order)
  const label = contactLabels[key as C2CContactInfo['key']]
  const isTheirs = orderDirection === (isBuyer(order) ? 'sell' : 'buy')
  return isTheirs && label && typeof value === 'string' && value ? { label, value } : undefined
}

/** Whether the seller had offered the coins on the market, where they go back to when the order is cancelled. */
export const comesFromOffer = (order: Order): boolean =>
  order.sellerIsShopUser && readContact(order).orderDirection !== 'sell'

/** The platform gives as an account's code what comes first of it: here an address, elsewhere a number or a name. */
const isKnownByEmail = ({ payType }: Order) => fieldsOf(payType)[0]?.key === 'email'

const payeeValues: Partial<Record<FieldKey, (order: Order) => string | undefined>> = {
  accountCode: order => order.sellerReceiveCode,
  email: order => order.email || (isKnownByEmail(order) ? order.sellerReceiveCode : undefined),
  bankName: order => order.bankName,
  openAccountBank: order => order.openAccountBank,
  accountNumber: order => order.accountNumber,
  financialInstitutionNumber: order => order.financialInstitutionNumber,
  branchTransitNumber: order => order.branchTransitNumber,
  payNote: order => order.payNote,
  username: order => order.username,
  phoneNumber: order => order.phoneNumber,
  idCardNumber: order => order.idCardNumber,
  ewUrl: order => order.receiveCode,
  qrCodeUrl: order => order.receiveCode,
}

/**
 * Whether a buyer still needs to see where the money went. Whoever hasn't paid must not find the account again once the
 * order is over.
 */
export const hasPaidTo = (order: Order): boolean =>
  ({ unpaid: false, paid: true, done: true, cancelled: Boolean(order.payTime) })[stageOf(order)]

export interface PayeeField {
  label: TextKey
  value: string
  isPicture: boolean
}

/** Where the buyer pays. What is missing stays empty, for nothing else may stand in for it. */
export function payeeFields(order: Order): PayeeField[] {
  return fieldsOf(order.payType).flatMap(({ key, label, kind, isOptional }) => {
    const read = payeeValues[key]
    const value = read?.(order)?.trim() ?? ''
    const isSuperfluous = !read || (!value && isOptional && kind === 'phone')
    return isSuperfluous ? [] : [{ label, value, isPicture: kind === 'picture' }]
  })
}
