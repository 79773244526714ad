/*
 * Answers `getTransactionRecordDetail` with one page of the asking user's records of a single
 * type. Exchanges are worked out from the fills of the world, while transfers, deposits,
 * withdrawals and rebates come from the same funds records that the statement reads. Both paths
 * end in `FiatRecord` rows with times in whole seconds and the older status numbers, so that one
 * filter and one sort serve every type.
 */
import { type MovementFamily, olderStatus, recordStatus } from '../../src/money/records/records.ts'
import type { FiatRecord, FiatRecordType } from '../../src/features/wallet/records/funds/fiat/records.ts'
import { fillsOf } from '../exchange/quotes.ts'
import { findCoin } from '../frame/coins.ts'
import { numberOf, ok, pageOf, textOf, type User, type World } from '../frame/index.ts'
import { fundsRecords } from './records.ts'

/**
 * The older list tells less: the three open states all become processing, and a refusal shows as
 * cancelled.
 */
const olderStatusOf = {
  [recordStatus.accepted]: olderStatus.processing,
  [recordStatus.processing]: olderStatus.processing,
  [recordStatus.inReview]: olderStatus.processing,
  [recordStatus.done]: olderStatus.done,
  [recordStatus.refused]: olderStatus.cancelled,
}

/** Exchanges with a currency of the funding account at one end. What a bank account paid stands in the bank's records. */
function exchangesOf(world: World, user: User): FiatRecord[] {
  return fillsOf(world)
    .filter(({ uid }) => uid === user.uid)
    .filter(({ account, to, pay, receive }) => (pay.fiat && account === 'FUNDS') || (receive.fiat && !to))
    .map(({ orderId, pay, receive, paid, received, time }) => {
      const isSale = receive.fiat && !pay.fiat
      // The price stays in currency per coin either way: 100 USDT sold for 92 EUR gives 92 / 100 =
      // 0.92, and 108 EUR paid for 100 USDT gives 1.08. Between two currencies `isSale` is false,
      // so it is what was paid per unit received.
      const price = isSale ? received.div(paid) : paid.div(received)
      return {
        id: orderId,
        orderId,
        createAt: Math.floor(time / 1000),
        status: olderStatus.done,
        direction: isSale ? 1 : 0,
        price: price.round(8).toFixed(),
        sellCoin: pay.name,
        sellCoinAmount: paid.toFixed(),
        buyCoin: receive.name,
        buyCoinAmount: received.toFixed(),
      }
    })
}

function movementsOf(world: World, user: User, ...families: MovementFamily[]): FiatRecord[] {
  return fundsRecords(world)
    .filter(({ uid, family, coin }) => uid === user.uid && families.includes(family) && findCoin(coin)?.fiat)
    .map(({ transactionId, relatedId, amount, coin, status, time, details }) => {
      // Records without a `transferVO`, such as currency deposits, leave both account fields
      // undefined.
      const ends = details.transferVO as { sourceAccount: string; destinationAccount: string } | undefined
      return {
        id: transactionId,
        orderNumber: relatedId,
        createAt: Math.floor(time / 1000),
        status: olderStatusOf[status],
        amount: amount.toFixed(),
        symboltype: coin,
        symbol: coin,
        fromAccount: ends?.sourceAccount,
        toAccount: ends?.destinationAccount,
      }
    })
}

export function operations(world: World): void {
  const sources: Record<FiatRecordType, (user: User) => FiatRecord[]> = {
    B2C: user => exchangesOf(world, user),
    TRANSFER: user => movementsOf(world, user, 'TRANSFER', 'REAL_DEPOSIT', 'REAL_WITHDRAW'),
    REBATE: user => movementsOf(world, user, 'REBATE'),
  }
  const isType = (type: string): type is FiatRecordType => type in sources

  world.operation('getTransactionRecordDetail', ({ user, body }) => {
    const type = textOf(body.type)
    const [from, to] = [numberOf(body.createAtStart), numberOf(body.createAtEnd, Infinity)]
    // The end counts as the start of a last day that is still included: with `createAtEnd` 86400,
    // records up to second 172799 pass. Without an end, Infinity plus a day remains Infinity. Any
    // `ctcStatus` text narrows the list to finished records, whatever the text says.
    const found = (isType(type) ? sources[type](user) : [])
      .filter(
        ({ createAt, status }) =>
          createAt >= from && createAt < to + 86_400 && (!textOf(body.ctcStatus) || status === olderStatus.done),
      )
      .toSorted((a, b) => b.createAt - a.createAt)
    return ok(pageOf(found, body))
  })
}
