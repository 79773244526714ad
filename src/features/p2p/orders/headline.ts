import { t, type TextKey } from '@/i18n'
import type { C2CTradeOrder } from '../records'
import {
  cancelledBy,
  cancelReasons,
  coinsOf,
  comesFromOffer,
  hasAppealed,
  isBuyer,
  moneyOf,
  type Stage,
  stageOf,
} from './order'

export interface Clock {
  timeLeft: string
  isTimeOver: boolean
}

export interface Headline {
  title: string
  text: string
  /** What the page's largest figure is. */
  label: string
  amount: string
}

type Head = (order: C2CTradeOrder, clock: Clock) => Pick<Headline, 'title' | 'text'>

const inAppeal = () => ({ title: t('ct.inAppeal'), text: t('c2c.appealUnderReview') })

/** Time that has run out ends nothing by itself: the order is over when the platform says so. */
const timed = (key: TextKey, over: TextKey, { timeLeft, isTimeOver }: Clock) =>
  isTimeOver ? t(over) : t(key, { time: timeLeft })

const buyerHeads: Record<Stage, Head> = {
  unpaid: (_, clock) => ({ title: t('c2c.payNow'), text: timed('ct.paymentCountdown', 'c2c.lateBuyer', clock) }),
  paid: (order, clock) =>
    hasAppealed(order)
      ? inAppeal()
      : {
          title: t('ct.waitSellerConfirmPayment'),
          text: timed('c2c.releaseWithin', 'c2c.sellerIsLate', clock),
        },
  done: () => ({ title: t('ct.transactionCompleted'), text: t('ct.depositedToAccount') }),
  cancelled(order) {
    const endings = { buyer: 'ct.youCanceledOrder', time: 'c2c.tooLateToPay', platform: 'c2c.endedByPlatform' } as const
    return { title: t('ct.transactionCanceled'), text: t(endings[cancelledBy(order)]) }
  },
}

const sellerHeads: Record<Stage, Head> = {
  unpaid: (_, clock) => ({
    title: t('ct.waitingBuyerConfirmPayment'),
    text: timed('c2c.buyerPaysWithin', 'c2c.timeIsUp', clock),
  }),
  paid: (order, clock) =>
    hasAppealed(order)
      ? inAppeal()
      : { title: t('ct.pleaseConfirmReceipt'), text: timed('ct.buyerMarkedPaid', 'c2c.youAreLate', clock) },
  done: order => ({ title: t('ct.transactionCompleted'), text: t('c2c.coinsReleased', { coins: coinsOf(order) }) }),
  cancelled(order) {
    const endings = {
      buyer: 'ct.buyerCancelledOrder',
      time: 'ct.orderTimeout2',
      platform: 'c2c.endedByPlatform',
    } as const
    const coins = t(comesFromOffer(order) ? 'c2c.coinsAreOffered' : 'c2c.coinsAreBack')
    return { title: t('ct.transactionCanceled'), text: `${t(endings[cancelledBy(order)])} ${coins}` }
  },
}

/** What the page of an order says first: where it stands, what to do, and the amount that this is about. */
export function headlineOf(order: C2CTradeOrder, clock: Clock): Headline {
  const stage = stageOf(order)
  if (isBuyer(order)) {
    const figure =
      stage === 'unpaid'
        ? { label: t('c2c.youPay'), amount: moneyOf(order) }
        : { label: t('c2c.youBuy'), amount: coinsOf(order) }
    return { ...buyerHeads[stage](order, clock), ...figure }
  }
  const figure =
    stage === 'cancelled'
      ? { label: t('c2c.youSell'), amount: coinsOf(order) }
      : { label: t('c2c.youReceive'), amount: moneyOf(order) }
  return { ...sellerHeads[stage](order, clock), ...figure }
}

/** Why the buyer cancelled, in the reader's language where the reason is a known one. */
export function cancelReasonOf({ cancelMessage = '' }: C2CTradeOrder): string {
  const known = cancelReasons.find(({ value }) => value === cancelMessage)
  return known ? t(known.label) : cancelMessage
}
