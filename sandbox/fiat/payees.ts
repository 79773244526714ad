/*
 * Keeps a list of bank payees for each user and serves the operations that list, show, create and
 * delete them. The list holds both kinds of payee, and a second set of ids tells which belong to
 * the balance. A new payee starts as PENDING until a clock task turns it ACTIVE, the one status in
 * which payouts accept it. Payouts look payees up here through findPayee, so both sides work on
 * the same objects.
 */
import type { PayeeDetail } from '../../src/features/fiat/records.ts'
import { railsOf } from '../../src/lib/currencies.ts'
import type { DemoPeople } from '../demo.ts'
import { numberOf, ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { railCodes } from './rails.ts'

const checkTakes = 3000
const payeesOf = perUser((): PayeeDetail[] => [])
/** Ids of those that belong to the balance, not to the user's own accounts. */
const forBalance = perUser(() => new Set<string>())

/**
 * Looks up by counterpartyId, which is drawn apart from id: bankAccountDetail wants the id,
 * deletion and payouts want this one. Gives the stored object itself, so callers see its present
 * status.
 */
export const findPayee = (user: User, counterpartyId: string) =>
  payeesOf(user).find(payee => payee.counterpartyId === counterpartyId)

/** Accounts with other banks to which the user sends money. */
export function operations(world: World): void {
  world.operation('bankAccounts', ({ user, body }) => {
    const [isForBalance, asset] = [numberOf(body.type) === 1, textOf(body.asset)]
    // The two booleans must agree, so a payee shows under type 1 or under the other types, never
    // under both. For the demo user, type 1 gives just the SELF account and any other type the
    // remaining four. An empty asset lifts the currency filter.
    const found = payeesOf(user).filter(
      payee => forBalance(user).has(payee.id) === isForBalance && (!asset || payee.asset === asset),
    )
    return ok(found)
  })

  world.operation('bankAccountDetail', ({ user, body, say }) => {
    const payee = payeesOf(user).find(({ id }) => id === textOf(body.id))
    return payee ? ok({ ...payee }) : refuse(404, say('This payee no longer exists', '该收款人已不存在'))
  })

  world.operation('createCounterParty', ({ user, body, say }) => {
    const text = (field: string) => textOf((body as Record<string, unknown>)[field])
    const rail = railCodes.find(code => code === text('paymentMethod'))
    const coin = text('coin')
    // The rail must be known and also offered for this currency, since a payout later compares
    // both stored values with the account and the rail asked for.
    if (!rail || !railsOf(coin).includes(rail)) return refuse(400, say('This way is not open', '该转账方式不可用'))
    if (!text('receiverName') || !text('bankName') || !(text('accountNumber') || text('iban'))) {
      return refuse(400, say('Fill in all required fields', '请填写所有必填项'))
    }
    const payee: PayeeDetail = {
      id: world.newId(),
      counterpartyId: `CP${world.newId()}`,
      status: 'PENDING',
      name: text('receiverName'),
      bank: text('bankName'),
      asset: coin,
      paymentType: rail,
      account: text('accountNumber'),
      routingNumber: text('routingNumber'),
      swiftBic: text('code'),
      iban: text('iban'),
      sortCode: text('sortCode'),
      country: text('country'),
      city: text('city'),
      state: text('state'),
      address: text('receiverAddress'),
      address1: text('receiverAddress1'),
      postalCode: text('postalCode'),
      counterpartyType: text('counterpartyType') === 'CORPORATION' ? 'CORPORATION' : 'INDIVIDUAL',
      bankArea: text('bankArea'),
      relation: text('relation'),
      bankCountry: text('bankCountry'),
      bankReceiverAddress: text('bankReceiverAddress'),
      bankReceiverAddress1: text('bankReceiverAddress1'),
      bankCity: text('bankCity'),
      bankState: text('bankState'),
      bankPostalCode: text('bankPostalCode'),
    }
    payeesOf(user).unshift(payee)
    if (numberOf(body.type) === 1) forBalance(user).add(payee.id)
    // The task holds the object, not its id. It looks at the status again so that a change made
    // within the 3 seconds is not overwritten.
    world.clock.after(checkTakes, () => {
      if (payee.status === 'PENDING') payee.status = 'ACTIVE'
    })
    return ok()
  })

  world.operation('deleteCounterParty', ({ user, body, say }) => {
    const payee = findPayee(user, textOf(body.counterpartyId))
    if (!payee) return refuse(404, say('This payee no longer exists', '该收款人已不存在'))
    // The index is that of the very object findPayee took from this list, so it cannot be -1, with
    // which splice would drop the last payee.
    payeesOf(user).splice(payeesOf(user).indexOf(payee), 1)
    return ok()
  })
}

export function history(world: World, { lin }: DemoPeople): void {
  const home = { country: 'US', city: 'Boston', state: 'MA', address: '12 Main Road', postalCode: '02110' }
  // The given fields are spread last and win over the defaults: SELF replaces FRIEND, and FROZEN
  // replaces ACTIVE.
  const payee = (fields: Partial<PayeeDetail> & Pick<PayeeDetail, 'name' | 'bank' | 'account'>): PayeeDetail => ({
    id: world.newId(),
    counterpartyId: `CP${world.newId()}`,
    status: 'ACTIVE',
    asset: 'USD',
    paymentType: 'ACH',
    routingNumber: '011000015',
    counterpartyType: 'INDIVIDUAL',
    bankArea: 'FIAT_US',
    relation: 'FRIEND',
    ...home,
    ...fields,
  })
  const company = { counterpartyType: 'CORPORATION', relation: 'SUPPLIER' } as const
  const own = payee({ name: 'Lin', bank: 'Marina Bank', account: '9100045', relation: 'SELF' })
  forBalance(lin).add(own.id)
  payeesOf(lin).push(
    payee({ name: 'R. Fields', bank: 'First Harbor Bank', account: '5520031' }),
    payee({ name: 'Harbour Apartments', bank: 'City Savings', account: '7700219', ...company }),
    payee({ name: 'Old Mill Cafe', bank: 'Mill Bank', account: '3300187', status: 'FROZEN', ...company }),
    payee({ name: 'Blue Door Books', bank: 'Mill Bank', account: '3300451', status: 'CLOSED', ...company }),
    own,
  )
}
