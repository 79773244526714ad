/*
 * Keeps one bank application record for each user, starting at status 0. applicationStatus answers
 * with a copy, while the control changes the kept record itself, so its change shows in the next
 * answer.
 */
import type { DemoPeople } from '../demo.ts'
import { ok, perUser, textOf, type World } from '../frame/index.ts'

/** 0 none, 1 submitted, 2 opened, 3 person's application incomplete, 4 refused, 5 opening, 6 company's incomplete. */
export const bankApplication = perUser(() => ({
  status: 0,
  manualStatus: 0,
  asset: '',
  /** 0 a person, 1 a company. */
  type: 0,
  applicationId: '',
}))

export function operations(world: World): void {
  world.operation('applicationStatus', ({ user }) => ok({ ...bankApplication(user) }))

  world.control('bank-application', ({ user: wanted, ...change }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    return Object.assign(bankApplication(user), change)
  })
}

export function history(_world: World, { lin }: DemoPeople): void {
  // Goes with the bank account that this user's history opens.
  bankApplication(lin).status = 2
}
