/*
 * Keeps the list of each user's bank accounts and answers questions about them, while the amounts
 * are read from the ledger on each call. bankPlace links the two: it turns an account into the
 * ledger place that is booked and read. Accounts enter the list through openBankAccount, be it
 * from the demo history or from the "bank-account" control. Amounts in another coin are worked out
 * at the rate of the world's clock.
 */
import Big from 'big.js'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { DemoPeople } from '../demo.ts'
import { findCoin } from '../frame/coins.ts'
import { type Call, numberOf, ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import type { Place } from '../frame/ledger.ts'
import { rate } from '../markets/prices.ts'
import { rewardInviter } from '../partner/invites.ts'

export interface OpenAccount {
  id: string
  number: string
  coin: string
  remark: string
  openedAt: number
  /** The bank keeps it for the balances of many; the user sees it only where money moves to or from the balance. */
  isShared?: boolean
  /** What comes in is turned into this coin at once. */
  autoCoin?: 'USDT' | 'USDC'
}

/** A user's bank accounts, the oldest first. Their money lies in the ledger. */
export const bankAccounts = perUser((): OpenAccount[] => [])

/**
 * The account's id is part of the place, so two accounts of one user in the same coin keep
 * separate balances.
 */
export const bankPlace = ({ uid }: User, { id, coin }: OpenAccount): Place => ({ uid, account: `BANK:${id}`, coin })

export function openBankAccount(world: World, user: User, coin: string, remark = '', openedAt = world.clock.now()) {
  // One id serves both as key and as the end of the number: id "42" gives the number 831000000042.
  const id = world.newId()
  const account: OpenAccount = { id, number: `8310${id.padStart(8, '0')}`, coin, remark, openedAt }
  bankAccounts(user).push(account)
  // Checked after the push, so a length of 1 means that this is the user's first account; later
  // ones bring the inviter nothing.
  if (bankAccounts(user).length === 1) rewardInviter(world, user)
  return account
}

export function operations(world: World): void {
  const now = () => world.clock.now()
  openOnDemand(world)

  function accountsFor({ user, body, say }: Call<Record<string, unknown>>) {
    const other = textOf(body.uid)
    // The operation is open, so there may be no user at all. A signed-in user who names somebody
    // else's uid is treated the same way.
    if (!user || (other && other !== user.frontUid)) {
      // Strangers learn no more than how many there are.
      const owner = world.people.byFrontUid(other)
      const count = owner
        ? bankAccounts(owner).filter(one => one.coin === textOf(body.coinId) && !one.isShared).length
        : 0
      // One empty object for each unshared account in that coin: two give [{}, {}], and an unknown
      // owner gives [].
      return ok(Array.from({ length: count }, () => ({}) as BankAccount))
    }
    const [coin, number] = [textOf(body.coinId).toUpperCase(), textOf(body.accountNumber)]
    const unit = findCoin(textOf(body.convertCoin) || user.pricingCoin)
    if (!unit) return refuse(400, say('Unknown currency', '未知币种'))
    const isShared = numberOf(body.accountType) === 1
    // Kept apart from the filtered rows because isDefault means the oldest account of this kind.
    // With USD opened before EUR, a search for EUR returns a row that isn't the default.
    const all = bankAccounts(user).filter(account => Boolean(account.isShared) === isShared)
    const rows = all
      .filter(account => (!coin || account.coin === coin) && (!number || account.number === number))
      .map((account): BankAccount => {
        const place = bankPlace(user, account)
        // The converted amount is worked out from what is available, not from the whole balance,
        // and is rounded down so that it never shows more than there is.
        const available = world.ledger.available(place)
        return {
          accountId: account.id,
          accountNumber: account.number,
          customerId: `customer-${user.uid}`,
          coin: account.coin,
          remark: account.remark,
          accountName: user.name,
          name: say('Current account', '活期账户'),
          balance: world.ledger.balance(place).toFixed(),
          availableBalance: available.toFixed(),
          convertBalance: available
            .times(rate(account.coin, unit.name, now()))
            .round(unit.decimals, Big.roundDown)
            .toFixed(),
          isDefault: account === all[0],
          accountType: isShared ? 1 : 0,
          isAuto: Boolean(account.autoCoin),
          autoCoin: account.autoCoin ?? '',
        }
      })
    return ok(rows)
  }
  world.operation('getAccountInfo', accountsFor, { open: true })

  world.operation('totalBalance', ({ user, body, say }) => {
    const unit = findCoin(textOf(body.convertCoin) || user.pricingCoin)
    if (!unit) return refuse(400, say('Unknown currency', '未知币种'))
    const own = bankAccounts(user).filter(({ isShared }) => !isShared)
    // Adds up whole balances at full precision and rounds down once at the end; rounding each
    // account first could lose a little on every one. Shared accounts are left out.
    const total = own.reduce((sum, account) => {
      const balance = world.ledger.balance(bankPlace(user, account))
      return sum.plus(balance.times(rate(account.coin, unit.name, now())))
    }, new Big(0))
    return ok({ amount: total.round(unit.decimals, Big.roundDown).toFixed() })
  })
}

/** {user, coin, remark, amount, isShared}: the user has one more account, with so much in it. */
function openOnDemand(world: World): void {
  world.control('bank-account', ({ user: wanted, coin, remark, amount, isShared }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    const account = openBankAccount(world, user, textOf(coin) || 'USD', textOf(remark))
    // Changes the same object that is already in the user's list, so the account counts as shared
    // from here on.
    account.isShared = isShared === true
    // Without a positive amount the account is opened empty and nothing is booked.
    if (numberOf(amount) > 0) {
      world.ledger.book([{ ...bankPlace(user, account), amount: numberOf(amount) }], { kind: 'deposit' })
    }
    return account
  })
}

export function history(world: World, { lin }: DemoPeople): void {
  openBankAccount(world, lin, 'USD', 'Savings', world.clock.now() - 205 * 24 * 60 * 60_000)
}
