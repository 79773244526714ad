/*
 * Prices the opening of bank accounts and takes the fee, either in a coin from the user's funds or
 * through a WeChat order. Both ways end in keepFee, which stores one paid fee per user, spends the
 * coupon and prepares the bank application; the application later marks that fee as used. After a
 * refusal payBack removes it and returns what was paid in a coin. Customers of the bank add
 * further accounts through applyOpenAccount, which charges directly and opens the account a little
 * later.
 */
import Big from 'big.js'
import type { CommissionCoin, OpeningFeeInfo } from '../../src/features/account-opening/records.ts'
import { bankCurrencies, isBankCurrency } from '../../src/lib/currencies.ts'
import { bankAccounts, openBankAccount } from '../bank/accounts.ts'
import { bankApplication } from '../bank/bank.ts'
import { coinPictureAddress, findCoin } from '../frame/coins.ts'
import { amountOf, numberOf, ok, perUser, perWorld, refuse, textOf, type User, type World } from '../frame/index.ts'
import { rate } from '../markets/prices.ts'
import { addRecord } from '../wallet/records.ts'

const prices = { person: { open: 15, year: 15 }, company: { open: 60, year: 40 } }
/** What codes take off; each is used up by a payment. */
const coupons: Record<string, number> = { WELCOME10: 10, ZELVORA5: 5 }
const accountTakes = 10_000

/**
 * One payment, good for one application with exactly these accounts.
 */
interface PaidFee {
  asset: string
  isCompany: boolean
  /** How to give it back. */
  coin?: string
  /**
   * Counted in the coin named above, or in yuan when no coin is named because WeChat was used.
   */
  amount: Big
  /**
   * False from the payment until an application takes the fee; a used fee stays here in case it
   * has to be paid back.
   */
  isUsed: boolean
}

interface WechatOrder extends Pick<PaidFee, 'asset' | 'isCompany'> {
  /**
   * Orders of all users share one list, so each has to say whose it is.
   */
  uid: string
  no: string
  /**
   * Only remembered here; the code is spent when the order is paid.
   */
  coupon: string
  amount: Big
  isPaid: boolean
}

export const paidFee = perUser((): { fee?: PaidFee } => ({}))
/**
 * Shared by the whole world: a code one user has spent is gone for everybody.
 */
const usedCoupons = perWorld(() => new Set<string>())
const wechatOrders = perWorld((): WechatOrder[] => [])
/**
 * Currencies paid for whose accounts aren't open yet, so that the same one can't be ordered twice
 * meanwhile.
 */
const coming = perUser(() => new Set<string>())

/** Currencies joined by commas, in the bank's order; nothing when one is unknown or none is named. */
export function readAssets(text: string): string | undefined {
  const wanted = text.toUpperCase().split(',').filter(Boolean)
  if (!wanted.length || !wanted.every(isBankCurrency)) return undefined
  // Filtering the bank's own list gives its order and drops repeats, so the same choice gives the
  // same text however it was written. Other code compares these texts directly.
  return bankCurrencies.filter(coin => wanted.includes(coin)).join(',')
}

/** Opens the accounts that were applied for, as far as the user hasn't got them. */
export function openAccounts(world: World, user: User, assets: string): void {
  // Accounts the user has are passed over, so a repeated call opens nothing twice. The test for an
  // empty name matters because splitting an empty text gives one empty entry.
  const held = bankAccounts(user).map(({ coin }) => coin)
  for (const coin of assets.split(',').filter(coin => coin && !held.includes(coin))) openBankAccount(world, user, coin)
}

/** Fees are payments to the bank, and come back from it. */
function note(world: World, user: User, coin: string, amount: Big): void {
  const relatedId = world.newId()
  const [bank, payAmount] = ['Zelvora Bank', amount.abs().toFixed()]
  const details = amount.lt(0)
    ? { fiatWithdrawVO: { userName: bank, userId: '', payAmount, qxFee: '0', orderId: relatedId } }
    : { faitDepositVO: { payerName: bank, payerUid: '', payAmount, qxFee: '0', orderId: relatedId } }
  addRecord(world, user, { type: amount.lt(0) ? 10009 : 10003, family: 'TRANSFER', coin, amount, relatedId, details })
}

/** After a refusal the fee goes back the way it came; what was paid with WeChat, WeChat gives back. */
export function payBack(world: World, user: User): void {
  const { fee } = paidFee(user)
  // Removed before looking at the coin, so that a fee paid with WeChat is forgotten too, and a
  // second refusal finds nothing to pay back.
  paidFee(user).fee = undefined
  if (!fee?.coin) return
  const place = { uid: user.uid, account: 'FUNDS' as const, coin: fee.coin }
  world.ledger.book([{ ...place, amount: fee.amount }], { kind: 'opening-fee-back' })
  note(world, user, fee.coin, fee.amount)
}

export function operations(world: World): void {
  const { ledger, clock } = world
  // A spent or unknown code takes off nothing, without an error; whoever wants to refuse it has to
  // check for 0.
  const discountOf = (code: string) => (usedCoupons(world).has(code) ? 0 : (coupons[code] ?? 0))

  /** What is due for so many accounts; the year is charged once. */
  function priceOf(assets: string, isCompany: boolean, coupon = '') {
    const { open, year } = isCompany ? prices.company : prices.person
    const all = open * assets.split(',').length
    const discount = discountOf(coupon)
    return { single: open, open: all, year, full: all + year, discount, due: Math.max(0, all + year - discount) }
  }

  // Visitors may know what an account costs.
  world.operation(
    'openCommissionInfo',
    ({ body, say }) => {
      const assets = readAssets(textOf(body.symbol))
      if (!assets) return refuse(400, say('This currency is not available', '该币种不可用'))
      const { open, year, discount, single } = priceOf(assets, numberOf(body.isCompany) === 1, textOf(body.coupon))
      // The price of a single account is repeated under each currency's code in small letters.
      const singles = Object.fromEntries(bankCurrencies.map(code => [code.toLowerCase(), single]))
      const info: OpeningFeeInfo = { open, year, coupon: discount, ...singles }
      return ok(info)
    },
    { open: true },
  )

  const inCoin = (dollars: number, coin: string) => {
    const decimals = findCoin(coin)?.decimals ?? 8
    // Rounded up, so the converted fee is never worth less than the price. A coin that isn't known
    // gets 8 decimals.
    return new Big(dollars).times(rate('USD', coin, clock.now())).round(decimals, Big.roundUp)
  }

  world.operation('getCommissionCoinList', ({ user, body, origin, say }) => {
    const assets = readAssets(textOf(body.symbol))
    if (!assets) return refuse(400, say('This currency is not available', '该币种不可用'))
    const { due } = priceOf(assets, numberOf(body.isCompany) === 1, textOf(body.coupon))
    const rows = ledger.holdings(user.uid, 'FUNDS').flatMap(({ coin }): CommissionCoin[] => {
      const balance = ledger.available({ uid: user.uid, account: 'FUNDS', coin })
      const fee = findCoin(coin) ? inCoin(due, coin) : undefined
      // Offers just the coins that cover the whole fee by themselves; a balance that equals it is
      // enough.
      if (!fee || balance.lt(fee)) return []
      const icon = coinPictureAddress(origin, coin)
      return [{ symbol: coin, icon, balance: balance.toFixed(), commissionConvertAmount: fee.toFixed() }]
    })
    return ok(rows)
  })

  /** Throws when there isn't enough. */
  function takeFee(user: User, coin: string, dollars: number): Big {
    const amount = inCoin(dollars, coin)
    const place = { uid: user.uid, account: 'FUNDS' as const, coin }
    // Booked before it is noted: if the ledger throws, no record is left of a payment that didn't
    // happen. A fee of 0 isn't booked, but still gets its record.
    if (amount.gt(0)) ledger.book([{ ...place, amount: amount.neg() }], { kind: 'opening-fee' })
    note(world, user, coin, amount.neg())
    return amount
  }

  // Called once the money is there. From now on the coupon is spent, and the application, still at
  // status 0, shows which accounts it is for.
  function keepFee(user: User, fee: Omit<PaidFee, 'isUsed'>, coupon: string): void {
    paidFee(user).fee = { ...fee, isUsed: false }
    if (coupon) usedCoupons(world).add(coupon)
    Object.assign(bankApplication(user), { status: 0, asset: fee.asset, type: fee.isCompany ? 1 : 0 })
  }
  // Without a fee the comparison is with undefined and gives false; a used fee doesn't count
  // either, and hasApplied covers the time after it.
  const hasPaid = (user: User) => paidFee(user).fee?.isUsed === false
  /** A first account is opened once, and one application at a time. */
  const hasApplied = (user: User) => bankApplication(user).status !== 0 || bankAccounts(user).length > 0

  world.operation('openApplicationCommission', ({ user, body, say }) => {
    const [coin, coupon] = [findCoin(textOf(body.coin))?.name, textOf(body.coupon)]
    const asset = readAssets(textOf(body.asset))
    const isCompany = numberOf(body.isCompany) === 1
    if (!coin || !asset) return refuse(400, say('This currency is not available', '该币种不可用'))
    if (hasPaid(user)) return refuse(400, say('The fee is paid already', '开户费已支付'))
    if (hasApplied(user)) return refuse(400, say('You have applied already', '您已提交过申请'))
    if (coupon && !discountOf(coupon)) return refuse(400, say('This code is not valid', '优惠码无效'))
    const { full, due } = priceOf(asset, isCompany, coupon)
    // The app sends the price before the discount. For one personal account with WELCOME10 it
    // sends 30, while 20 are charged, converted into the coin.
    if (!amountOf(body.amount)?.eq(full))
      return refuse(400, say('The fee has changed. Load it anew', '费用已变更，请刷新'))
    // takeFee runs while the arguments are being built, so if it throws, keepFee isn't reached: no
    // fee is kept and the coupon stays usable.
    keepFee(user, { asset, isCompany, coin, amount: takeFee(user, coin, due) }, coupon)
    return ok()
  })

  world.operation('checkApplicationCommission', ({ user }) => ok(hasPaid(user)))

  world.operation('checkCoupon', ({ body }) => {
    const code = textOf(body.coupon)
    // The answer is 0 for a code that can still be used, 1 for a spent one and 2 for an unknown
    // one.
    if (!(code in coupons)) return ok({ status: 2 })
    return ok({ status: usedCoupons(world).has(code) ? 1 : 0 })
  })

  // At 7.05 yuan to the dollar, 30 dollars become 211.5. Fractions beyond two decimals are rounded
  // up.
  const inYuan = (dollars: number) => new Big(dollars).times(7.05).round(2, Big.roundUp).toFixed()

  world.operation('wxPayCoupon', ({ body, say }) => {
    const assets = readAssets(textOf(body.symbol))
    if (!assets) return refuse(400, say('This currency is not available', '该币种不可用'))
    return ok({ payCoupon: inYuan(priceOf(assets, numberOf(body.isCompany) === 1, textOf(body.coupon)).due) })
  })

  world.operation('wxPayCall', ({ user, body, say, outsideOrigin }) => {
    const asset = readAssets(textOf(body.symbol))
    const [isCompany, coupon] = [numberOf(body.isCompany) === 1, textOf(body.coupon)]
    if (!asset) return refuse(400, say('This currency is not available', '该币种不可用'))
    if (hasPaid(user)) return refuse(400, say('The fee is paid already', '开户费已支付'))
    if (hasApplied(user)) return refuse(400, say('You have applied already', '您已提交过申请'))
    const amount = inYuan(priceOf(asset, isCompany, coupon).due)
    // Unlike the payment in a coin, this compares the amount after the discount, in yuan: 20
    // dollars due must arrive as 141.
    if (!amountOf(body.amount)?.eq(amount))
      return refuse(400, say('The fee has changed. Load it anew', '费用已变更，请刷新'))
    const no = `W${world.newId()}`
    // An order alone changes nothing for the user. The wechat-payment control makes it count, so
    // several may be waiting at once.
    wechatOrders(world).push({ uid: user.uid, no, asset, isCompany, coupon, amount: new Big(amount), isPaid: false })
    return ok({ payUrl: `${outsideOrigin}/wechat/${no}`, orderNo: no })
  })

  world.operation('wxPayComplete', ({ user, body, say }) => {
    // An order of another user is treated as not found, and gets the same answer as an unpaid one.
    const order = wechatOrders(world).find(({ no, uid }) => no === textOf(body.orderNo) && uid === user.uid)
    return order?.isPaid ? ok() : refuse(400, say('Not paid yet', '尚未支付'))
  })

  /** {order} or {user}: somebody has paid with WeChat, by the latest order when none is named. */
  world.control('wechat-payment', ({ order: no, user: wanted }) => {
    const user = world.people.find(textOf(wanted))
    // A named order wins over a named user. The payer is then taken from the order itself, since
    // the user may not have been given.
    const order = wechatOrders(world).findLast(one => (no ? one.no === textOf(no) : one.uid === user?.uid))
    const payer = order && world.people.users.get(order.uid)
    if (!order || !payer) throw new Error('there is no such order')
    // A second fee goes straight back to WeChat.
    if (hasPaid(payer) || hasApplied(payer)) return order.no
    order.isPaid = true
    // No coin is given, which is how payBack knows that there is nothing to book back to the
    // user's funds.
    keepFee(payer, { asset: order.asset, isCompany: order.isCompany, amount: order.amount }, order.coupon)
    return order.no
  })

  world.operation('applyOpenAccount', ({ user, body, say }) => {
    const currency = readAssets(textOf(body.assetTypeId))
    const coin = findCoin(textOf(body.payCoin))?.name
    // Accounts are added one at a time, so a list with a comma in it is refused.
    if (!currency || currency.includes(',') || !coin)
      return refuse(400, say('This currency is not available', '该币种不可用'))
    // Who has closed all of them is still the bank's customer.
    if (bankApplication(user).status !== 2 && !bankAccounts(user).length) {
      return refuse(400, say('Open your first account first', '请先完成开户'))
    }
    // Checks both the accounts on their way and those already open, so there is no moment at which
    // a second one could be ordered.
    if (coming(user).has(currency) || bankAccounts(user).some(account => account.coin === currency)) {
      return refuse(400, say('You have this account already', '您已拥有该币种账户'))
    }
    // The money goes first: if it isn't enough this throws, and the currency isn't marked as
    // coming, so the user can try again.
    takeFee(user, coin, priceOf(currency, numberOf(body.isCompany) === 1).due)
    coming(user).add(currency)
    // The mark is removed in the same step that opens the account, so one of the two checks above
    // applies throughout.
    clock.after(accountTakes, () => {
      coming(user).delete(currency)
      openAccounts(world, user, currency)
    })
    return ok()
  })
}
