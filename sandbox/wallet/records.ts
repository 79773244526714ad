import Big from 'big.js'
import { type MovementDetails, type MovementFamily, recordStatus } from '../../src/money/records/records.ts'
import { coinPictureAddress, coins } from '../frame/coins.ts'
import { type Call, numberOf, ok, pageOf, perWorld, refuse, textOf, type User, type World } from '../frame/index.ts'
import type { Account, HoldCause } from '../frame/ledger.ts'

/** What the app knows a movement of money by; the texts are its own, because it compares them. */
const families = {
  DEPOSIT: 'nt.deposit',
  WITHDRAW: 'nt.withdraw',
  REAL_DEPOSIT: 'nt.deposit',
  REAL_WITHDRAW: 'nt.withdraw',
  TRANSFER: 'nt.transfer',
  C2C: 'nt.c2c',
  BUY: 'nt.bankCardBuy',
  RAIL_SELL: 'ct.bankCardSellWithdraw',
  STOCK: 'nt.stockTrading',
  FLASH: 'nt.flashPurchase',
  REBATE: 'nt.rebateReward',
  ACTIVITY: 'nt.activityReward',
  AIRDROP: 'nt.airdrop',
} satisfies Record<MovementFamily, string>

export interface FundsRecord {
  transactionId: string
  uid: string
  /** The app's number for this kind of record. */
  type: number
  family: MovementFamily
  /** What names the kind more closely: the key of a text, or the words in English and Chinese. */
  detail: string | [english: string, chinese: string]
  coin: string
  /** What it does to the balance; negative when money leaves. */
  amount: Big
  account: Account
  status: (typeof recordStatus)[keyof typeof recordStatus]
  time: number
  /** Since when the balance holds it, when that was later. */
  endedAt?: number
  relatedId: string
  relatedType?: number
  stockType?: 'BUY' | 'SELL'
  /** What a swap turned it into, or from. */
  otherCoin?: string
  /** The record of its kind, such as `withdrawOffSideVO`. */
  details: MovementDetails
}

export const fundsRecords = perWorld((): FundsRecord[] => [])

type NewRecord = Pick<FundsRecord, 'type' | 'family' | 'coin'> &
  Partial<Omit<FundsRecord, 'amount'>> & { amount: Big.BigSource }

/** Notes a movement for the user's statements; the ledger is booked by whoever moves the money. */
export function addRecord(world: World, user: User, record: NewRecord): FundsRecord {
  const transactionId = world.newId()
  const full: FundsRecord = {
    transactionId,
    uid: user.uid,
    detail: families[record.family],
    account: 'FUNDS',
    status: recordStatus.done,
    time: world.clock.now(),
    relatedId: transactionId,
    details: {},
    ...record,
    amount: new Big(record.amount),
  }
  fundsRecords(world).push(full)
  return full
}

const freezes: Partial<Record<HoldCause, Pick<FundsRecord, 'type' | 'family'>>> = {
  P2P: { type: 301, family: 'C2C' },
  STOCK: { type: 1010, family: 'STOCK' },
}

/** What offers and orders set aside stands in the statement for as long as it is. Other movements tell it themselves. */
function frozenNow(world: World, { uid }: User): FundsRecord[] {
  const holdsOf = (coin: string) => world.ledger.holds({ uid, account: 'FUNDS', coin }).map(hold => ({ ...hold, coin }))
  return coins
    .flatMap(({ name }) => holdsOf(name))
    .flatMap(({ cause, coin, amount, reference, since }) => {
      const kind = freezes[cause]
      if (!kind || amount.eq(0)) return []
      const common = { uid, coin, amount: amount.neg(), account: 'FUNDS', time: since, details: {} } as const
      const [status, detail] = [recordStatus.processing, families[kind.family]]
      return [{ ...kind, ...common, status, detail, transactionId: reference, relatedId: reference }]
    })
}

export function operations(world: World): void {
  const ownRecords = (user: User) =>
    [...fundsRecords(world).filter(({ uid }) => uid === user.uid), ...frozenNow(world, user)].sort(
      (a, b) => b.time - a.time || Number(b.transactionId) - Number(a.transactionId) || 0,
    )

  function rowOf(record: FundsRecord, { text, say, origin }: Call) {
    const { account, uid, coin, amount, time, endedAt = time, status, details, family, detail, ...rest } = record
    const isDone = status === recordStatus.done
    const movement = { references: [rest.relatedId, rest.transactionId], amount, time: endedAt }
    return {
      ...rest,
      ...details,
      status,
      showType: text(families[family]),
      detailType: typeof detail === 'string' ? text(detail) : say(...detail),
      coinSymbol: coin,
      coinIcon: coinPictureAddress(origin, coin),
      amount: amount.toFixed(),
      balance: isDone ? world.ledger.balanceAfter({ uid, account, coin }, movement).toFixed() : undefined,
      timeAt: Math.floor(time / 1000),
    }
  }

  world.operation('searchFundsTransactionList', call => {
    const { user, body } = call
    const coin = textOf(body.coinSymbol)
    const family = textOf(body.showType)
    const [from, to] = [numberOf(body.timeAtStart), numberOf(body.timeAtEnd, Infinity)]
    const found = ownRecords(user).filter(
      record =>
        (!coin || record.coin === coin) &&
        (!family || record.family === family) &&
        record.time >= from * 1000 &&
        record.time < (to + 86_400) * 1000,
    )
    return ok(
      pageOf(
        found.map(record => rowOf(record, call)),
        body,
      ),
    )
  })

  /** The older list of coin movements knows four kinds. */
  const kinds: Partial<Record<MovementFamily, string>> = {
    DEPOSIT: 'deposit',
    REAL_DEPOSIT: 'deposit',
    FLASH: 'swap',
    WITHDRAW: 'withdraw',
    REAL_WITHDRAW: 'withdraw',
    TRANSFER: 'transfer',
  }

  world.operation('getTransactionPaged', ({ user, body }) => {
    const [kind, coin] = [textOf(body.type) || 'all', textOf(body.symbol)]
    const [from, to] = [numberOf(body.createAtStart), numberOf(body.createAtEnd, Infinity)]
    const rows = ownRecords(user)
      .map(({ transactionId, family, coin, amount, status, time }) => ({
        id: transactionId,
        type: kinds[family],
        symbol: coin,
        amount: amount.toFixed(),
        status,
        createAt: Math.floor(time / 1000),
        ctime: new Date(time).toISOString().slice(0, -1),
      }))
      .filter(row => row.type && (kind === 'all' || row.type === kind) && (!coin || row.symbol === coin))
      .filter(row => row.createAt >= from && row.createAt < (to || Infinity) + 86_400)
    return ok(pageOf(rows, body))
  })

  world.operation('getFundsTransactionDetail', call => {
    const record = ownRecords(call.user).find(({ transactionId }) => transactionId === textOf(call.body.transactionId))
    if (record?.family === 'C2C') return ok({ ...rowOf(record, call), showType: 'C2C' })
    return record ? ok(rowOf(record, call)) : refuse(404, call.say('There is no such record', '记录不存在'))
  })
}
