/*
 * Brings money from other banks into users' accounts and shows payers where to send it. The
 * `bank-deposit` control takes off the fee, adds a flow, books the rest under that flow's order id
 * and notifies the user. After that it exchanges the amount into the coin that the account is set
 * to, if there is one, and calls the deposit reward. Payment instructions are worked out anew on
 * each request, while uploaded receipts are only listed per user and book no money.
 */
import Big from 'big.js'
import type { DepositInstruction, DepositVoucherRecord } from '../../src/features/fiat/records.ts'
import { type Rail, railsOf } from '../../src/lib/currencies.ts'
import { bankAccounts, bankPlace, type OpenAccount } from '../bank/accounts.ts'
import { addFlow } from '../bank/flows.ts'
import type { DemoPeople } from '../demo.ts'
import { fillsOf } from '../exchange/quotes.ts'
import { findCoin } from '../frame/coins.ts'
import { amountOf, numberOf, ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { rate } from '../markets/prices.ts'
import { notifyByMail } from '../notices/notices.ts'
import { rewardDeposit } from '../rewards/first-deposit.ts'
import { addRecord } from '../wallet/records.ts'
import { feeIn, railCodes } from './rails.ts'

const minute = 60_000
const vouchersOf = perUser((): DepositVoucherRecord[] => [])

const bank = {
  institution_name: 'Harbour Trust Bank',
  institution_address: {
    address_line1: '8 Quay Street',
    city: 'New York',
    state: 'NY',
    postal_code: '10005',
    country_code: 'US',
  },
}

/** With the two digits that banks check it by. */
function ibanOf(country: string, rest: string): string {
  // Country and two zeros go to the end, and base 36 turns letters into numbers from 10 to 35, so
  // GB00 becomes 161100.
  const digits = [...`${rest}${country}00`].map(sign => Number.parseInt(sign, 36)).join('')
  // The number is too long to be held exactly, so the remainder by 97 is carried along digit by
  // digit. A remainder of 95 gives 3, which is padded to 03.
  const check = 98 - [...digits].reduce((left, digit) => (left * 10 + Number(digit)) % 97, 0)
  return country + String(check).padStart(2, '0') + rest
}

/** Always the same for an account and a rail. */
function instructionFor(user: User, { number, coin }: OpenAccount, rail: Rail): DepositInstruction {
  // Ten fixed signs and the last eight of the account number make 18, which with country and check
  // digits is the 22 of a British IBAN. A shorter account number would break that length.
  const iban = ibanOf('GB', `HBTB601613${number.slice(-8)}`)
  // The rail decides which numbers are filled in: SEPA_CT goes by IBAN alone, ACH and FEDWIRE each
  // have a routing number, and SWIFT adds the IBAN for accounts that aren't in USD.
  return {
    ...bank,
    instruction_type: rail,
    account_holder_name: user.name,
    account_holder_address: {
      address_line1: '1 Marina Boulevard',
      city: 'Singapore',
      postal_code: '018989',
      country_code: 'SG',
    },
    account_number: rail === 'SEPA_CT' ? '' : number,
    iban: rail === 'SEPA_CT' || (rail === 'SWIFT' && coin !== 'USD') ? iban : '',
    swift_bic: rail === 'SEPA_CT' || rail === 'SWIFT' ? 'HBTBUS33' : '',
    account_routing_number: rail === 'ACH' ? '026073150' : rail === 'FEDWIRE' ? '026073008' : '',
    sort_code: rail === 'FPS' || rail === 'CHAPS' ? '60-16-13' : '',
    memo: `ZV${number.slice(-6)}`,
  }
}

/** A bank's receipt for the demo user's past. */
const receipt = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400" font-family="sans-serif" font-size="18">
<rect width="300" height="400" fill="#fff"/><text x="24" y="48" font-size="24">Transfer sent</text>
<text x="24" y="96">1,200.00 USD</text><text x="24" y="128">From Lin</text><text x="24" y="160">To Harbour Trust Bank</text></svg>`

/** Money that other banks send to a user's accounts. */
export function operations(world: World): void {
  const { clock, ledger } = world
  world.file('receipts', () => ({ type: 'image/svg+xml', content: receipt }))

  world.operation(
    'createDeposit',
    ({ user, body, say }) => {
      // Whoever was asked for money may see where to send it.
      const owner = numberOf(body.isPayment) === 1 ? world.people.byFrontUid(textOf(body.uid)) : user
      const account = owner && bankAccounts(owner).find(({ id }) => id === textOf(body.accountId))
      // The id is looked up only among the accounts of this owner, so a right id with another
      // user's uid ends here too, as does a visitor who names nobody.
      if (!owner || !account) return refuse(404, say('There is no such account', '账户不存在'))
      // For the first minute after opening, an account has no instructions to show yet.
      if (clock.now() - account.openedAt < minute)
        return refuse(60_002, say('The account is being created', '账户创建中'))
      const instructions = railsOf(account.coin).map(rail => instructionFor(owner, account, rail))
      return ok({ id: `D${account.id}`, deposit_source: { deposit_instructions: instructions } })
    },
    { open: true },
  )

  world.operation('uploadDepositVoucher', ({ user, body, say }) => {
    const account = bankAccounts(user).find(({ id }) => id === textOf(body.accountId))
    const [amount, image] = [amountOf(body.amount), textOf(body.voucher)]
    // The `changeId` has to be the id that `createDeposit` gave out for this same account, a D
    // followed by the account's id.
    if (!account || textOf(body.changeId) !== `D${account.id}`)
      return refuse(404, say('There is no such account', '账户不存在'))
    if (!amount || !image) return refuse(400, say('Enter the amount and add a receipt', '请输入金额并上传凭证'))
    vouchersOf(user).unshift({
      time: Math.floor(clock.now() / 1000),
      bankName: textOf(body.bankName),
      bankAccount: account.number,
      amount: amount.toFixed(),
      coin: account.coin,
      image,
    })
    return ok()
  })
  world.operation('getMatchDepositChangeList', ({ user }) => ok([...vouchersOf(user)]))

  world.operation('autoExchangeCoinAccount', ({ user, body, say }) => {
    const account = bankAccounts(user).find(({ id }) => id === textOf(body.accountId))
    const coin = textOf(body.coin)
    if (!account || (coin !== 'USDT' && coin !== 'USDC'))
      return refuse(404, say('There is no such account', '账户不存在'))
    // Counts for deposits from now on; money that is already in the account isn't exchanged.
    account.autoCoin = coin
    return ok()
  })
  world.operation('cancelAutoExchangeCoinAccount', ({ user, body, say }) => {
    const account = bankAccounts(user).find(({ id }) => id === textOf(body.accountId))
    if (!account) return refuse(404, say('There is no such account', '账户不存在'))
    account.autoCoin = undefined
    return ok()
  })

  /** Turns what has come in into the coin that the account is set to. */
  function convert(user: User, account: OpenAccount, amount: Big): void {
    const coin = findCoin(account.autoCoin ?? '')
    // Without a coin to exchange into, the money stays in the bank account as it came.
    if (!coin) return
    // Rounded down to the decimals of the coin, so that rounding never pays out more than the
    // money is worth.
    const received = amount.times(rate(account.coin, coin.name, clock.now())).round(coin.decimals, Big.roundDown)
    const flow = { kind: 5, amount: amount.neg(), other: coin.name, by: coin.name } as const
    // The flow comes first because it hands out the order id that the ledger entry, the wallet
    // record and the fill all carry.
    const { orderId } = addFlow(world, user, account, flow)
    // What leaves the bank account and what arrives in the wallet are booked in one call, as two
    // sides of one exchange.
    const legs = [
      { ...bankPlace(user, account), amount: amount.neg() },
      { uid: user.uid, account: 'FUNDS' as const, coin: coin.name, amount: received },
    ]
    ledger.book(legs, { kind: 'auto-exchange', reference: orderId })
    const record = { type: 9902, family: 'FLASH', coin: coin.name, otherCoin: account.coin } as const
    addRecord(world, user, { ...record, amount: received, relatedId: orderId })
    const pay = findCoin(account.coin)
    // The money has already moved by now; what is left out here is just the entry among the fills.
    if (!pay) return
    const sides = { pay, receive: coin, paid: amount, received, account: bankPlace(user, account).account }
    fillsOf(world).push({ ...sides, orderId, uid: user.uid, time: clock.now() })
  }

  /** {user, coin, amount, rail, from}: money arrives from another bank. */
  world.control('bank-deposit', ({ user: wanted, coin, amount, rail, from }) => {
    const user = world.people.find(textOf(wanted))
    const account = user && bankAccounts(user).find(one => one.coin === (textOf(coin) || 'USD'))
    // Without a readable amount, 1000 is sent.
    const sent = amountOf(amount) ?? new Big(1000)
    if (!user || !account) throw new Error('name a "user" with an account in "coin"')
    // A known rail that is named wins, then the first one of the account's currency, then SWIFT.
    const by = railCodes.find(code => code === textOf(rail)) ?? railsOf(account.coin)[0] ?? 'SWIFT'
    const fee = feeIn(by)
    const came = sent.minus(fee)
    // A deposit that the fee would bring to exactly zero is refused as well, before anything is
    // written.
    if (came.lte(0)) throw new Error('the fee takes all of it')
    // The flow holds the amount after the fee, with the fee beside it: 500 with a fee of 0.5 is
    // kept as 499.5 and 0.5.
    const flow = { kind: 1, way: 2, amount: came, fee, other: textOf(from) || 'Northwind Trading Ltd', by } as const
    const { orderId } = addFlow(world, user, account, flow)
    ledger.book([{ ...bankPlace(user, account), amount: came }], { kind: 'bank-deposit', reference: orderId })
    const text = `${came.toFixed(2)} ${account.coin}`
    notifyByMail(world, user, {
      type: 1,
      title: ['Money has arrived', '资金已到账'],
      subTitle: [`${text} are in your bank account`, `${text} 已存入您的银行账户`],
      link: '/pagesA/project/assets/order/orderHistoryBank',
      linkType: 30,
    })
    // Has to follow the booking above, since it takes the same amount out of the account again.
    convert(user, account, came)
    rewardDeposit(world, user)
    // Read after the exchange, so an account with a chosen coin shows the same balance as before
    // the deposit.
    return { balance: ledger.balance(bankPlace(user, account)).toFixed() }
  })
}

export function history(world: World, { lin }: DemoPeople): void {
  // Forty days back, in seconds like the other vouchers. The amount is the one written on the
  // receipt picture.
  vouchersOf(lin).push({
    time: Math.floor(world.clock.now() / 1000) - 40 * 24 * 60 * 60,
    bankName: bank.institution_name,
    bankAccount: bankAccounts(lin)[0]?.number ?? '',
    amount: '1200',
    coin: 'USD',
    image: '/files/receipts/transfer.svg',
  })
}
