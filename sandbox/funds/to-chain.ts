/*
 * Takes a withdrawal from the request to its end on the blockchain. The request is checked for
 * network, address, amount, fee and second factor; then a record is written and the sum is held
 * under the record's id. Timers on the world's clock move that record on, until the hold is either
 * replaced by a booking or simply released. The ledger therefore changes only at the end, although
 * the money can't be spent from the start. Past withdrawals for the demo are written directly,
 * without holds or timers.
 */
import { recordStatus } from '../../src/money/records/records.ts'
import Big from 'big.js'
import type { MovementDetails } from '../../src/money/records/records.ts'
import type { DemoPeople } from '../demo.ts'
import { isSecondFactor, refuseUnchecked } from '../frame/checks.ts'
import type { Coin } from '../frame/coins.ts'
import { type Answer, ok, type Refusal, refuse, textOf, type User, type UserCall, type World } from '../frame/index.ts'
import { pushNotice } from '../markets/notices.ts'
import { notify } from '../notices/notices.ts'
import { addRecord, type FundsRecord } from '../wallet/records.ts'
import { largestWithdrawal, networksOf, smallestWithdrawal, withdrawalFee } from './networks.ts'

type Words = [english: string, chinese: string]

const second = 1000

/** Addresses that end so are turned down after a while, for everybody to see how that looks. */
const isRefusedAddress = (address: string) => address.toLowerCase().endsWith('dead')

/**
 * Where a withdrawal goes and what it costs. The fee is in coins and for the record only: the
 * ledger holds and books the amount alone, so the fee comes out of it.
 */
export interface ChainDestination {
  network: string
  address: string
  memo: string
  fee: Big
}

/**
 * Writes the record with a negative amount, as money that leaves, while the details keep it
 * positive for display. The state is spread last and may set the status and date the record back.
 */
function note(
  world: World,
  user: User,
  coin: string,
  amount: Big,
  { network, address, memo, fee }: ChainDestination,
  state: Partial<Pick<FundsRecord, 'status' | 'time'>>,
): FundsRecord {
  const withdrawOffSideVO: MovementDetails['withdrawOffSideVO'] = {
    network,
    destinationAddress: address,
    memo,
    txHash: '',
    amount: amount.toFixed(),
    fee: fee.toFixed(),
    account: 'FUNDS',
  }
  return addRecord(world, user, {
    type: 2,
    family: 'WITHDRAW',
    coin,
    amount: amount.neg(),
    details: { withdrawOffSideVO },
    ...state,
  })
}

/** Whatever leaves for a blockchain has the same limits. */
export function refuseAmount(coin: Coin, amount: Big, fee: Big, say: UserCall['say']): Refusal | null {
  const [least, most] = [smallestWithdrawal(coin), largestWithdrawal(coin)]
  const inCoins = (figure: Big) => `${figure.toFixed()} ${coin.name}`
  // An amount no larger than the fee would leave nothing to arrive, so it is refused even where it
  // reaches the least.
  if (amount.lt(least) || amount.lte(fee)) {
    return refuse(400, say(`Send at least ${inCoins(least)}`, `最少提现 ${inCoins(least)}`))
  }
  return amount.gt(most) ? refuse(400, say(`Send at most ${inCoins(most)}`, `最多提现 ${inCoins(most)}`)) : null
}

/** Sends a coin to an address on a blockchain: it is held at first and booked when it has gone. */
export function sendToChain(world: World, call: UserCall, coin: Coin, amount: Big): Answer<{ transactionId: string }> {
  const { user, body, say } = call
  const network = networksOf(coin).find(({ name }) => name === textOf(body.network))
  const address = textOf(body.address)
  const refuseWith = (english: string, chinese: string) => refuse(400, say(english, chinese))
  if (!network || network.isClosed) return refuseWith('This network is not available', '该网络不可用')
  if (address.length < 20) return refuseWith('The address does not fit the network', '地址与网络不符')

  const fee = withdrawalFee(coin, network)
  const wrong = refuseAmount(coin, amount, fee, say)
  if (wrong) return wrong
  // The user has confirmed what arrives.
  if (Number(textOf(body.fee) || NaN) !== fee.toNumber()) {
    // A missing fee ends here too: it is read as NaN, which equals nothing, whereas an empty text
    // alone would count as 0.
    const sum = `${fee.toFixed()} ${coin.name}`
    return refuseWith(`The network fee is ${sum} now`, `网络手续费现为 ${sum}`)
  }
  // Asked last, so that a request with wrong figures hears about those before the user is sent to
  // a check.
  const unchecked = refuseUnchecked(world, call, isSecondFactor)
  if (unchecked) return unchecked

  return leave(world, user, coin, amount, { network: network.name, address, memo: textOf(body.memo), fee })
}

/** What has been checked sets out. */
export function leave(
  world: World,
  user: User,
  coin: Coin,
  amount: Big,
  details: ChainDestination,
): Answer<{ transactionId: string }> {
  const { address } = details
  // The record comes before the hold because its id names the hold, and the same id releases it
  // later.
  const record = note(world, user, coin.name, amount, details, { status: recordStatus.accepted })
  world.ledger.hold({ uid: user.uid, account: 'FUNDS', coin: coin.name }, amount, record.transactionId, 'WITHDRAW')
  const { clock } = world
  // All delays count from now: review after 2 seconds, then either refusal after 6, or processing
  // after 5 and the end after 10.
  clock.after(2 * second, () => (record.status = recordStatus.inReview))
  // Just one of the two ends is scheduled, so the hold is released once.
  if (isRefusedAddress(address)) {
    clock.after(6 * second, () => turnDown(world, user, record))
  } else {
    clock.after(5 * second, () => process(world, record))
    clock.after(10 * second, () => finish(world, user, record))
  }
  return ok({ transactionId: record.transactionId })
}

/** What the user is told at the end, with the way to the withdrawal itself. */
function tellEnd(world: World, user: User, record: FundsRecord, title: Words, text: (sum: string) => Words): void {
  const link = `/pagesA/project/assets/reviewWithdraw?orderId=${record.transactionId}`
  // The record's amount is negative, and the sentence needs it without the sign.
  const subTitle = text(`${record.amount.abs().toFixed()} ${record.coin}`)
  notify(world, user, { type: 1, title, subTitle, link, linkType: 30 })
}

function process(world: World, record: FundsRecord): void {
  record.status = recordStatus.processing
  pushNotice(world, record.uid, () => ({ type: 6, title: '', subTitle: '', link: record.transactionId }))
}

/** At the time of its record, so that the balance beside it in the statement is the one it left. */
function book(world: World, { uid, account, coin, amount, transactionId, time }: FundsRecord): void {
  world.ledger.book([{ uid, account, coin, amount }], { kind: 'withdraw', reference: transactionId, time })
}

/**
 * The hold has to go before the booking. Someone who withdraws all of 100 has 0 available while it
 * is held, and the ledger refuses to book more than is available.
 */
function finish(world: World, user: User, record: FundsRecord): void {
  world.ledger.release(record.transactionId)
  book(world, record)
  record.status = recordStatus.done
  const title: Words = ['Withdrawal sent', '提现已完成']
  tellEnd(world, user, record, title, sum => [`${sum} has left your account`, `${sum} 已转出`])
}

/**
 * Nothing was booked, so releasing the hold is all it takes to give the money back.
 */
function turnDown(world: World, user: User, record: FundsRecord): void {
  world.ledger.release(record.transactionId)
  record.status = recordStatus.refused
  const title: Words = ['Withdrawal refused', '提现被拒绝']
  tellEnd(world, user, record, title, sum => [`${sum} is back in your account`, `${sum} 已退回您的账户`])
}

/** One that arrived, and one that was turned down. */
export function history(world: World, { lin }: DemoPeople): void {
  const day = 24 * 60 * 60 * second
  const destination = { network: 'TRC20', address: 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa', memo: '', fee: new Big(1) }
  const at = (daysAgo: number) => ({ time: world.clock.now() - daysAgo * day })
  // The refused one is a record only. The 120 of the other are booked as well, at the record's
  // time 17 days ago, so earlier balances in the statement come out right.
  note(world, lin, 'USDT', new Big(80), destination, { ...at(19), status: recordStatus.refused })
  book(world, note(world, lin, 'USDT', new Big(120), destination, at(17)))
}
