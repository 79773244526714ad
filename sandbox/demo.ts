import Big from 'big.js'
import { bankApplication } from './bank.ts'
import type { User, World } from './frame.ts'
import type { Account } from './ledger.ts'
import { priceAt } from './markets/prices.ts'
import { notify } from './notices.ts'
import { addRecord } from './records.ts'
import { verify } from './verification.ts'

/** Who can sign in from the start. */
export const demo = { email: 'lin@example.com', name: 'Lin', password: 'Sandbox-2024', pin: '246810' }
export const friend = { email: 'mara@example.com', name: 'Mara', password: 'Sandbox-2024', pin: '135791' }
export const newcomer = { email: 'new@example.com', name: 'Noor', password: 'Sandbox-2024' }

const day = 24 * 60 * 60_000

/** Writes a user's past into the ledger, at the prices of the time. */
class Past {
  constructor(
    private readonly world: World,
    private readonly user: User,
  ) {}

  private time = (daysAgo: number) => this.world.clock.now() - daysAgo * day

  deposit(daysAgo: number, coin: string, amount: number): this {
    const { ledger } = this.world
    const time = this.time(daysAgo)
    const { transactionId } = addRecord(this.world, this.user, {
      type: 1,
      family: 'DEPOSIT',
      coin,
      amount,
      time,
      details: { depositOffSideVO: { network: 'TRC20', depositAccount: 'FUNDS', destinationAddress: '', txHash: '' } },
    })
    const leg = { uid: this.user.uid, account: 'FUNDS' as const, coin, amount }
    ledger.book([leg], { kind: 'deposit', reference: transactionId, time })
    return this
  }

  /** Pays an amount of one thing and gets its worth of another. */
  trade(daysAgo: number, account: Account, from: string, amount: number, to: string, decimals = 6): this {
    const { ledger } = this.world
    const time = this.time(daysAgo)
    const bought = new Big(amount).times(priceAt(from, time)).div(priceAt(to, time)).round(decimals, Big.roundDown)
    const paid = bought.times(priceAt(to, time)).div(priceAt(from, time)).round(8, Big.roundUp)
    const place = { uid: this.user.uid, account }
    const legs = [
      { ...place, coin: from, amount: paid.neg() },
      { ...place, coin: to, amount: bought },
    ]
    ledger.book(legs, { kind: 'trade', reference: this.world.newId(), time })
    return this
  }

  move(daysAgo: number, coin: string, amount: number, to: Account): this {
    const { ledger } = this.world
    const time = this.time(daysAgo)
    const { uid } = this.user
    const { transactionId } = addRecord(this.world, this.user, {
      type: 30,
      family: 'TRANSFER',
      coin,
      amount: -amount,
      time,
      details: { transferVO: { sourceAccount: 'FUNDS', destinationAccount: to } },
    })
    const purpose = { kind: 'transfer', reference: transactionId, time }
    ledger.move({ uid, account: 'FUNDS', coin }, { uid, account: to }, amount, purpose)
    return this
  }
}

function seedLin(world: World, lin: User): void {
  const { people, clock } = world
  new Past(world, lin)
    .deposit(372, 'USDT', 9000)
    .trade(370, 'FUNDS', 'USDT', 5000, 'BTC')
    .trade(341, 'FUNDS', 'USDT', 2200, 'ETH')
    .deposit(290, 'USD', 12_000)
    .move(288, 'USD', 8000, 'STOCK_US')
    .trade(287, 'STOCK_US', 'USD', 2600, 'AAPL.US', 0)
    .trade(262, 'STOCK_US', 'USD', 2400, 'NVDA.US', 0)
    .deposit(214, 'USDT', 6500)
    .move(213, 'USDT', 3500, 'CONTRACT')
    .trade(180, 'FUNDS', 'USDT', 1800, 'SOL', 4)
    .deposit(151, 'HKD', 42_000)
    .move(150, 'HKD', 38_000, 'STOCK_HK')
    .trade(149, 'STOCK_HK', 'HKD', 25_000, '00700.HK', 0)
    .deposit(96, 'USDT', 3000)
    .trade(61, 'FUNDS', 'USDT', 2500, 'BTC')
    .deposit(24, 'USDT', 4200)
    .deposit(6, 'USDT', 850)

  const from = { ip: '203.0.113.24' }
  const computer = {
    ...from,
    device: 'DEVICE_PC',
    model: 'MacBook Air',
    startedAt: clock.now() - 3 * day,
    endedAt: null,
  }
  const oldPhone = { ...from, device: 'DEVICE_MOBILE', model: 'iPhone 12', startedAt: clock.now() - 210 * day }
  people.addPastSession(lin, computer)
  people.addPastSession(lin, { ...oldPhone, endedAt: clock.now() - 40 * day })
  bankApplication(lin).status = 2
  notify(world, lin, {
    type: 1,
    title: ['Deposit received', '充值到账'],
    subTitle: ['850 USDT are in your account', '850 USDT 已存入您的账户'],
  })
}

export function demoPeople(world: World): void {
  const { people, clock } = world
  const lin = people.add({ ...demo, phone: '13800000000', registeredAt: clock.now() - 400 * day })
  const mara = people.add({ ...friend, registeredAt: clock.now() - 300 * day })
  people.add(newcomer)
  for (const user of [lin, mara]) {
    const document = { documentType: 1, idNumber: 'E1234567', nationality: 'Singapore' }
    verify(user, { ...document, name: user.name, visaCountry: 'Singapore', country: 'Singapore' })
    Object.assign(user.flags, { riskAssessmentQuestionnairePassed: true, hasRiskDisclosure: true })
  }
  seedLin(world, lin)
  new Past(world, mara).deposit(120, 'USDT', 5000).trade(118, 'FUNDS', 'USDT', 2000, 'BTC')
}
