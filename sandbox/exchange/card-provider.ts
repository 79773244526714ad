/*
 * Plays the provider that sells coins for ordinary money, from the order to the arrival of the
 * coins. An order is made from a stored offer and waits at pendingPayment until the checkout
 * control says that it is paid. From then on the world's clock moves it through the steps, and the
 * last one books the coins, adds the wallet record, sends the notice and calls for the deposit
 * reward. The orders are shared per world, and the owner's status request reads them.
 */
import { ok, perWorld, refuse, textOf, type User, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { rewardDeposit } from '../rewards/first-deposit.ts'
import { hasPassed } from '../verification/verification.ts'
import { addRecord } from '../wallet/records.ts'
import { type CardPurchase, takeOffer } from './card-prices.ts'

/** How an order goes on by itself once it is paid; the coins are there with the last step. */
const steps = ['pendingPayment', 'paymentReceived', 'inProgress', 'cryptoTransferred', 'complete'] as const
/**
 * Milliseconds between two steps after payment; with three steps still to go then, the coins
 * arrive after 30 seconds.
 */
const stepTakes = 10_000

interface CardOrder extends CardPurchase {
  id: string
  user: User
  /**
   * A refund stands outside the steps, so an order that has it has no next step.
   */
  status: (typeof steps)[number] | 'refunded'
  changedAt: number
}

const ordersOf = perWorld((): CardOrder[] => [])

/** Money from outside becomes coins in the user's account, once. */
function deliver(world: World, order: CardOrder): void {
  const { id, user, coin, coinAmount, fiat, fiatAmount } = order
  const amount = coinAmount.toFixed()
  const leg = { uid: user.uid, account: 'FUNDS', coin: coin.name, amount } as const
  // Booked first, so that if the ledger throws, no record or notice speaks of coins that didn't
  // arrive. The order's id ties the booking to the record below.
  world.ledger.book([leg], { kind: 'card-purchase', reference: id })
  const quickBuyDetailVO = {
    cryptoAmount: amount,
    cryptoCoinSymbol: coin.name,
    thirdPart: 'Banxa',
    payOutFait: fiatAmount.toFixed(),
    fiatCoinSymbol: fiat.name,
    payOutMethod: order.method,
    thirdPartNetworkCost: order.networkFee.toFixed(),
    thirdPartFee: order.processingFee.toFixed(),
  }
  addRecord(world, user, {
    type: 400,
    family: 'BUY',
    coin: coin.name,
    amount,
    relatedId: id,
    details: { quickBuyDetailVO },
  })
  notify(world, user, {
    type: 1,
    title: ['Your coins have arrived', '您购买的币已到账'],
    subTitle: [
      `You bought ${amount} ${coin.name} for ${fiatAmount.toFixed()} ${fiat.name}.`,
      `您以 ${fiatAmount.toFixed()} ${fiat.name} 购买了 ${amount} ${coin.name}。`,
    ],
  })
  rewardDeposit(world, user)
}

/**
 * Moves an order one step on and plans the next move itself, until the coins are delivered.
 */
function goOn(world: World, order: CardOrder): void {
  // A refund doesn't cancel a move that is already planned, so that move has to stop here, or the
  // coins would still be delivered.
  if (order.status === 'refunded') return
  const next = steps[steps.indexOf(order.status) + 1]
  if (!next) return
  Object.assign(order, { status: next, changedAt: world.clock.now() })
  if (next === 'complete') deliver(world, order)
  else world.clock.after(stepTakes, () => goOn(world, order))
}

const describe = ({ id, status, coin, coinAmount, fiat, fiatAmount, changedAt }: CardOrder) => ({
  status,
  orderId: id,
  exCrypto: coin.name,
  exCryptoAmount: coinAmount.toFixed(),
  exFiat: fiat.name,
  exFiatAmount: fiatAmount.toFixed(),
  updateAt: changedAt,
})

export function operations(world: World): void {
  world.operation('createBuyOrder', call => {
    const { user, say, lang, outsideOrigin } = call
    // The order of the checks decides the answer: 6000 without the primary verification, then 7988
    // if neither kyc nor kyb has passed. The offer is looked up after both.
    if (!hasPassed(user, 'primary')) return refuse(6000, say('Verify your identity first', '请先进行kyc/kyb认证'))
    if (!hasPassed(user, 'kyc') && !hasPassed(user, 'kyb')) {
      return refuse(7988, say('Complete the Advanced verification first', '请先完成高级认证'))
    }
    const offer = takeOffer(call, world.clock.now())
    if ('code' in offer) return offer
    const id = world.newId()
    ordersOf(world).push({ ...offer, id, user, status: 'pendingPayment', changedAt: world.clock.now() })
    const checkoutUrl = `${outsideOrigin}/pages/checkout.html?order=${id}&lang=${lang}`
    return ok({ checkoutUrl, externalOrderId: id })
  })

  world.operation('selectOrderBaseInfo', ({ user, body }) => {
    const order = ordersOf(world).find(({ id, user: owner }) => owner === user && id === textOf(body.orderId))
    // An unknown order and one of another user get the same answer, a successful null.
    return ok(order ? describe(order) : null)
  })

  // The page that stands in for the provider's checkout asks what is to be paid, and tells when it is.
  world.control('card-checkout', ({ order: wanted, isPaid, isReturned }) => {
    const order = ordersOf(world).find(({ id }) => id === textOf(wanted))
    if (!order) throw new Error('there is no such order')
    // Without the check of the status, a repeated message would start a second chain of timers and
    // skip through the steps.
    if (isPaid === true && order.status === 'pendingPayment') goOn(world, order)
    // Once complete, the coins are in the account and a return no longer changes the order.
    if (isReturned === true && order.status !== 'complete') order.status = 'refunded'
    return describe(order)
  })
}
