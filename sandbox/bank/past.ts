/*
 * Gives the demo user's first bank account a past, plus two payments that have yet to end. The
 * table is walked from the oldest entry to the newest: an entry becomes a bank flow, its sum is
 * booked, and where the funding account took part, a second booking and a record there follow.
 * Conversions between dollars and a coin leave a fill as well. The order id that addFlow gives
 * ties these together.
 */
import { flowStatus } from '../../src/money/bank/flows/records.ts'
import Big from 'big.js'
import type { DemoPeople } from '../demo.ts'
import { fillsOf } from '../exchange/quotes.ts'
import { findCoin } from '../frame/coins.ts'
import type { World } from '../frame/index.ts'
import { addRecord, type FundsRecord } from '../wallet/records.ts'
import { bankAccounts, bankPlace } from './accounts.ts'
import { addFlow, type BankFlow, endFlow, ownBalance } from './flows.ts'

const [hour, day] = [60 * 60_000, 24 * 60 * 60_000]

/**
 * The amount is what the bank account gains or loses, fee included: -800 with a fee of 5 goes with
 * 795 USDT in funds. The sum in funds has its own sign, seen from the funding account.
 */
interface Past extends Partial<Pick<BankFlow, 'way' | 'type' | 'by' | 'status' | 'text'>> {
  daysAgo: number
  kind: BankFlow['kind']
  amount: number
  fee?: number
  other?: string
  /** What it did to the funding account. */
  funds?: [coin: string, amount: number, record: Pick<FundsRecord, 'type' | 'family'>]
}

const company = 'Northwind Trading Ltd'
const friend = '83100042'
const [toBank, fromBank] = [
  { type: 32, family: 'REAL_WITHDRAW' } as const,
  { type: 32, family: 'REAL_DEPOSIT' } as const,
]
const bought = { type: 9902, family: 'BUY' } as const
const [sold, swapped] = [{ type: 9901, family: 'RAIL_SELL' } as const, { type: 9902, family: 'FLASH' } as const]

/** Something of every kind. Together it leaves 8,450.75 in the account, and the funding account as it was. */
const past: Past[] = [
  { daysAgo: 204, kind: 1, way: 2, amount: 6000, other: company, by: 'SWIFT' },
  { daysAgo: 190, kind: 2, way: 2, amount: -1215, fee: 15, other: 'Harbour Apartments 7700219', by: 'SWIFT' },
  { daysAgo: 170, kind: 1, way: 3, amount: 1500, funds: ['USD', -1500, toBank] },
  { daysAgo: 150, kind: 1, way: 1, amount: 420, other: friend },
  { daysAgo: 120, kind: 3, by: 'USDT', amount: -800, fee: 5, funds: ['USDT', 795, bought] },
  { daysAgo: 110, kind: 2, type: 8, amount: -300, by: 'USDT', funds: ['USDT', 300, swapped] },
  { daysAgo: 88, kind: 1, way: 2, amount: 2450.75, other: company, by: 'SWIFT' },
  { daysAgo: 75, kind: 1, way: 2, amount: 250, other: 'Old Mill Cafe', by: 'ACH' },
  { daysAgo: 74.9, kind: 5, amount: -250, by: 'USDT', funds: ['USDT', 250, swapped] },
  { daysAgo: 60, kind: 4, by: 'USDT', amount: 1340, fee: 5, funds: ['USDT', -1345, sold] },
  { daysAgo: 45, kind: 2, way: 1, amount: -640, other: friend },
  { daysAgo: 40, kind: 2, way: 4, amount: -1500, funds: ['USD', 1500, fromBank] },
  { daysAgo: 31, kind: 1, way: 2, amount: 1180, other: company, by: 'SWIFT' },
  { daysAgo: 30, kind: 1, type: 9, amount: 15, text: ['Transfer fee paid back', '转账手续费退还'] },
  { daysAgo: 20, kind: 2, way: 2, amount: -500, other: 'R. Fields 5520031', by: 'ACH', status: flowStatus.failed },
  { daysAgo: 12, kind: 2, way: 1, amount: -90, other: friend, status: flowStatus.cancelled },
]

export function history(world: World, { lin }: DemoPeople): void {
  const { ledger, clock } = world
  const [account] = bankAccounts(lin)
  const usd = findCoin('USD')
  // Without an account or the dollar nothing is written, so the account has to be open before this
  // runs.
  if (!account || !usd) return
  const place = bankPlace(lin, account)

  for (const { daysAgo, funds, other = ownBalance, ...flow } of past) {
    // Fractions of a day count: 74.9 days ago is 2.4 hours later than 75, so the 250 that came in
    // is there before it is converted.
    const time = clock.now() - daysAgo * day
    const person = flow.way === 4 ? lin : undefined
    // Flows with a way stay in one currency, so the other coin is noted just for those without.
    // Its sign is dropped: -1345 USDT becomes '1345'.
    const [otherCoin, moved = 0] = flow.way ? [] : (funds ?? [])
    const otherSide = otherCoin ? { otherCoin, otherAmount: Math.abs(moved).toFixed() } : undefined
    const { orderId } = addFlow(world, lin, account, { ...flow, other, person, time, otherSide })
    // Failed and cancelled payments are listed but moved nothing; booking them would spoil the
    // final balance.
    if (flow.status) continue
    const purpose = { kind: 'bank-flow', reference: orderId, time }
    ledger.book([{ ...place, amount: flow.amount }], purpose)
    if (!funds) continue
    const [coin, amount, record] = funds
    ledger.book([{ uid: lin.uid, account: 'FUNDS', coin, amount }], purpose)
    const ends = flow.way === 3 ? ['FUNDS', 'BANK'] : ['BANK', 'FUNDS']
    const common = { ...record, coin, amount, time, relatedId: orderId }
    const crypto = findCoin(coin)
    // Type 32 moves dollars between the two accounts: its details name both ends, and there is no
    // fill.
    if (record.type === 32 || !crypto) {
      const transferVO = { sourceAccount: ends[0] ?? '', destinationAccount: ends[1] ?? '' }
      addRecord(world, lin, { ...common, details: { transferVO } })
      continue
    }
    addRecord(world, lin, { ...common, otherCoin: usd.name })
    const [dollars, coins] = [new Big(flow.amount).abs(), new Big(amount).abs()]
    // The comparison is by identity, so a sale in the table has to use the sold object itself, not
    // a copy. The sale of 60 days ago pays 1345 USDT and receives 1340 dollars; the purchase of
    // 120 days ago pays 800 dollars and receives 795 USDT.
    const sides =
      record === sold
        ? { account: 'FUNDS' as const, to: place.account, pay: crypto, receive: usd, paid: coins, received: dollars }
        : { account: place.account, pay: usd, receive: crypto, paid: dollars, received: coins }
    fillsOf(world).push({ ...sides, orderId, uid: lin.uid, time })
  }

  /** These are still on their way: the first will arrive, the second goes back. */
  const coming = (amount: number, other: string, hoursAgo: number) =>
    addFlow(world, lin, account, {
      kind: 1,
      way: 2,
      amount,
      other,
      by: 'SWIFT',
      status: flowStatus.processing,
      time: clock.now() - hoursAgo * hour,
    })
  // Neither sum is booked yet. The first adds its 1,250 on arrival, which takes 8,450.75 to
  // 9,700.75.
  const [salary, refund] = [coming(1250, company, 5), coming(300, 'Old Mill Cafe', 26)]
  clock.after(6 * hour, () => {
    ledger.book([{ ...place, amount: salary.amount }], { kind: 'bank-flow', reference: salary.orderId })
    endFlow(world, salary, flowStatus.done)
  })
  // Nothing was booked for this one, so there is no sum to take back when it ends.
  clock.after(8 * hour, () => endFlow(world, refund, flowStatus.failed))
}
