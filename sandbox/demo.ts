/*
 * Defines the accounts that can sign in from the start and enters them into a new world. People
 * are added first, then two of them are verified and given a past with money in it, while the
 * newcomer stays without either. Times are counted back from the world's clock, and the users are
 * returned for others to build on.
 */
import type { User, World } from './frame/index.ts'
import { verify } from './verification/verification.ts'
import { Past } from './wallet/past.ts'

/** Who can sign in from the start. */
export const demo = { email: 'lin@example.com', name: 'Lin', password: 'Sandbox-2024', pin: '246810' }
export const friend = { email: 'mara@example.com', name: 'Mara', password: 'Sandbox-2024', pin: '135791' }
export const newcomer = { email: 'new@example.com', name: 'Noor', password: 'Sandbox-2024' }

export interface DemoPeople {
  lin: User
  mara: User
  noor: User
}

/** Money that every feature can count on; what they add to the past stands in their own `history`. */
function seedLin(world: World, lin: User): void {
  // Deposits stand ahead of what draws on them: 9000 USDT come in before 5000 and 2200 are traded
  // away. Keep that order when adding steps.
  new Past(world, lin)
    .deposit(372, 'USDT', 9000)
    .trade(370, 'FUNDS', 'USDT', 5000, 'BTC')
    .trade(341, 'FUNDS', 'USDT', 2200, 'ETH')
    .deposit(290, 'USD', 9000)
    .deposit(214, 'USDT', 6500)
    .move(213, 'USDT', 3500, 'CONTRACT')
    .trade(180, 'FUNDS', 'USDT', 1800, 'SOL', 4)
    .deposit(151, 'HKD', 30_000)
    .deposit(96, 'USDT', 3000)
    .trade(61, 'FUNDS', 'USDT', 2500, 'BTC')
    .deposit(24, 'USDT', 4200)
    .deposit(6, 'USDT', 850)
}

export function demoPeople(world: World): DemoPeople {
  const { people, clock } = world
  const day = 24 * 60 * 60_000
  const lin = people.add({ ...demo, phone: '13800000000', registeredAt: clock.now() - 400 * day })
  const mara = people.add({ ...friend, registeredAt: clock.now() - 300 * day })
  const noor = people.add(newcomer)
  for (const [user, idNumber] of [[lin, 'E1234567'] as const, [mara, 'E7654321'] as const]) {
    const document = { documentType: 1, idNumber, nationality: 'Singapore' }
    verify(user, { ...document, name: user.name, visaCountry: 'Singapore', country: 'Singapore' })
    // Without hasRiskDisclosure, contract orders are turned down until the user has accepted it.
    Object.assign(user.flags, { riskAssessmentQuestionnairePassed: true, hasRiskDisclosure: true })
  }
  seedLin(world, lin)
  // Mara gets nothing in her contract account; the contract tests count on that when they deposit
  // their own 200.
  new Past(world, mara).deposit(120, 'USDT', 5000).trade(118, 'FUNDS', 'USDT', 2000, 'BTC')
  return { lin, mara, noor }
}
