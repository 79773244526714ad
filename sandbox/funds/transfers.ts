/*
 * Moves money between the accounts of one user and lists those moves. A transfer is checked first,
 * then booked in the ledger, then written as a funds record, and a move into or out of the
 * contract account also gets a bill there. The list has no store of its own: it is read back from
 * the funds records. The same list lets `history` give the demo user's contract account the bills
 * that match earlier transfers.
 */
import Big from 'big.js'
import type { TransferRecord } from '../../src/features/funds/older/records.ts'
import type { AssetAccountType } from '../../src/money/balance/records.ts'
import { deskOf } from '../contracts/state.ts'
import { Trading } from '../contracts/trading.ts'
import type { DemoPeople } from '../demo.ts'
import { findCoin } from '../frame/coins.ts'
import { amountOf, ok, pageOf, refuse, textOf, type User, type World } from '../frame/index.ts'
import { addRecord, type FundsRecord, fundsRecords } from '../wallet/records.ts'

/** What each account takes; the funding account takes everything. */
const accounts: Record<AssetAccountType, string> = { FUNDS: '', CONTRACT: 'USDT', STOCK_US: 'USD', STOCK_HK: 'HKD' }

/**
 * Bill types of the contract account, shared by live transfers and `history` so that both kinds of
 * bill read alike.
 */
const [transferIn, transferOut] = [5, 6] as const

/**
 * The type under which transfers are recorded and by which `transfersOf` finds them again, so
 * writing and reading must use the same number.
 */
const betweenAccounts = 30

/**
 * Needs `transferVO` in the details, which the cast does not check. The sign is dropped because
 * the two accounts already tell the direction: -25 becomes "25". Time goes from milliseconds to
 * whole seconds.
 */
function rowOf({ details, amount, coin, time }: FundsRecord): TransferRecord {
  const ends = details.transferVO as Record<'sourceAccount' | 'destinationAccount', AssetAccountType>
  return {
    fromAccount: ends.sourceAccount,
    toAccount: ends.destinationAccount,
    amount: amount.abs().toFixed(),
    coin,
    crateAt: Math.floor(time / 1000),
  }
}

/**
 * The sort is stable, so reversing first puts records of the same moment in the reverse of their
 * stored order.
 */
const transfersOf = (world: World, user: User): TransferRecord[] =>
  fundsRecords(world)
    .filter(({ uid, type }) => uid === user.uid && type === betweenAccounts)
    .toReversed()
    .toSorted((a, b) => b.time - a.time)
    .map(rowOf)

/** Between a user's accounts on the platform: the funding account and those for trading. */
export function operations(world: World): void {
  world.operation('assettransfer', ({ user, body, say }) => {
    const [from, to] = [textOf(body.fromAccount), textOf(body.toAccount)]
    const coin = findCoin(textOf(body.symbol))
    const amount = amountOf(body.amount)
    // An empty entry fits any coin, others only their own: USDT fits FUNDS and CONTRACT but not
    // STOCK_US. As the trading accounts take different coins, one end of an accepted transfer is
    // always FUNDS.
    const isOpen = (code: string): code is AssetAccountType =>
      code in accounts && ['', coin?.name].includes(accounts[code as AssetAccountType])
    if (!coin || !isOpen(from) || !isOpen(to) || from === to) {
      return refuse(400, say('These accounts do not take this transfer', '账户类型错误'))
    }
    // An amount finer than the coin's decimals differs from its rounded self: with 2 decimals
    // 1.005 is refused and 1.5 passes.
    if (!amount || !amount.eq(amount.round(coin.decimals))) return refuse(400, say('Check the amount', '请检查金额'))

    const relatedId = world.newId()
    const place = { uid: user.uid, account: from, coin: coin.name }
    // Comes before the record and the bill, so an exception here leaves neither behind.
    world.ledger.move(place, { uid: user.uid, account: to }, amount, { kind: 'transfer', reference: relatedId })
    // The amount is signed as the funding account sees it: 100 moved out is recorded as -100, 100
    // moved back as 100.
    addRecord(world, user, {
      type: betweenAccounts,
      family: 'TRANSFER',
      coin: coin.name,
      amount: from === 'FUNDS' ? amount.neg() : amount,
      relatedId,
      details: { transferVO: { sourceAccount: from, destinationAccount: to } },
    })
    const trading = new Trading(world)
    if (to === 'CONTRACT') trading.bill(user, transferIn, amount)
    if (from === 'CONTRACT') trading.bill(user, transferOut, amount.neg())
    return ok()
  })

  world.operation('transferRecordList', ({ user, body }) => ok(pageOf(transfersOf(world, user), body)))
}

/** What the demo user has moved into the contract account stands in its bills as well. */
export function history(world: World, { lin }: DemoPeople): void {
  // Needs the funds records to be there already, and adds the bills again on each call.
  for (const { toAccount, amount, crateAt } of transfersOf(world, lin)) {
    if (toAccount !== 'CONTRACT') continue
    deskOf(lin).bills.push({ type: transferIn, size: new Big(amount ?? 0).toFixed(), createdAt: crateAt * 1000 })
  }
}
