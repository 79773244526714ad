import type { World } from './frame.ts'
import { verify } from './verification.ts'

/** Who can sign in from the start. */
export const demo = { email: 'lin@example.com', name: 'Lin', password: 'Sandbox-2024', pin: '246810' }
export const friend = { email: 'mara@example.com', name: 'Mara', password: 'Sandbox-2024', pin: '135791' }
export const newcomer = { email: 'new@example.com', name: 'Noor', password: 'Sandbox-2024' }

const day = 24 * 60 * 60 * 1000

export function demoPeople({ people, clock, ledger }: World): void {
  const lin = people.add({ ...demo, registeredAt: clock.now() - 400 * day })
  const mara = people.add({ ...friend, registeredAt: clock.now() - 300 * day })
  people.add(newcomer)
  for (const user of [lin, mara]) {
    verify(user, {
      name: user.name,
      visaCountry: 'Singapore',
      documentType: 1,
      idNumber: 'E1234567',
      country: 'Singapore',
    })
    Object.assign(user.flags, { riskAssessmentQuestionnairePassed: true, hasRiskDisclosure: true })
  }
  ledger.book([{ uid: lin.uid, account: 'FUNDS', coin: 'USDT', amount: 25000 }], { kind: 'deposit' })
}
