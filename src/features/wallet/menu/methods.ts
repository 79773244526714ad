/*
 * Describes the ways to move money in or out, each with its texts, its icon and the page where it
 * starts. Ways that vary with a currency or a kind of money are built by functions; the others are
 * constants shared by several lists, so changing one changes it wherever it is offered. The lists
 * are arranged by menu and kind of money in `methods`, and by menu alone in the offers.
 */
import IconIn from '~icons/ph/arrow-down'
import IconOut from '~icons/ph/arrow-up'
import IconBank from '~icons/ph/bank'
import IconPeople from '~icons/ph/users-three'
import IconUser from '~icons/ph/user'
import type { TextKey } from '@/i18n'
import { railList } from '@/money/bank/reach'
import type { NamedTarget } from '@/router/pages'
import type { Way } from '@/ui/choices/WayList.vue'

/** 1 brings money in, 2 takes it out. */
export type Menu = 1 | 2
export type MoneyKind = 'crypto' | 'fiat'

/** A way to move money into or out of the wallet, and the page where it starts. */
export interface Method extends Way {
  page: NamedTarget
  /**
   * Carried by both ways of bringing fiat in, and by none of the ways out.
   */
  needsBankAccount?: boolean
}

export const menuTitles: Record<Menu, TextKey> = {
  1: 'personal.selectDepositInMethod',
  2: 'personal.selectWithdrawOutMethod',
}

/**
 * toUser() leaves isFiat out of the page's parameters altogether, while toUser({ isFiat: 1 }) adds
 * it beside targetPage and isQx.
 */
const toUser = (params: { isFiat?: 1 } = {}): Method => ({
  title: 'personal.internalTransfer',
  text: 'personal.internalTransferDesc',
  icon: IconUser,
  page: { name: 'symbolWithdraw', params: { targetPage: 'withdrawQx', ...params, isQx: 1 } },
})

export const onChainDeposit: Method = {
  title: 'personal.onChainDeposit',
  text: 'personal.onChainDepositDesc',
  icon: IconIn,
  page: { name: 'symbol', params: { targetPage: 'addCapital' } },
}
/**
 * In `methods` no currency is known yet, so symbol stays undefined there; currencyOffers fills it
 * in.
 */
const fromBank = (symbol?: string): Method => ({
  title: 'fiatBank.transferIn.bank.title',
  text: 'fiatBank.transferIn.bank.desc',
  // A function, so that the rails are listed when the words are asked for and not when this module
  // loads.
  words: () => ({ rails: railList() }),
  icon: IconBank,
  page: { name: 'fiatTransferIn', params: { symbol } },
  needsBankAccount: true,
})
const fromUser: Method = {
  title: 'fiatBank.transferIn.internal.title',
  text: 'fiatBank.transferIn.internal.desc',
  icon: IconUser,
  page: { name: 'qxBankTransferIn' },
  needsBankAccount: true,
}
const p2pBuy: Method = {
  title: 'personal.c2cBuy',
  text: 'personal.c2cDesc',
  icon: IconPeople,
  page: { name: 'buy', params: { type: 'c2c' } },
}
const onChainWithdrawal: Method = {
  title: 'personal.onChainWithdrawCoin',
  text: 'personal.onChainWithdrawDesc',
  icon: IconOut,
  page: { name: 'symbolWithdraw', params: { targetPage: 'withdraw' } },
}
/**
 * Leads to the same page as p2pBuy; the parameter c2cType is what sets the two targets apart.
 */
const p2pSell: Method = {
  title: 'personal.c2cSell',
  text: 'personal.c2cDesc',
  icon: IconPeople,
  page: { name: 'buy', params: { type: 'c2c', c2cType: 'sell' } },
}

/**
 * Fiat goes out in one way only, by a transfer to another user.
 */
export const methods: Record<Menu, Record<MoneyKind, Method[]>> = {
  1: {
    crypto: [onChainDeposit, p2pBuy, toUser()],
    fiat: [fromBank(), fromUser],
  },
  2: { crypto: [onChainWithdrawal, p2pSell, toUser()], fiat: [toUser({ isFiat: 1 })] },
}

/** For the page of a coin, a currency or an account, where the kind of money is plain. */
export type Offers = Record<Menu, Method[]>
/**
 * Not the same as the crypto lists above: the way in has no transfer between users, and the way
 * out puts that transfer first.
 */
export const coinOffers: Offers = { 1: [onChainDeposit, p2pBuy], 2: [toUser(), onChainWithdrawal, p2pSell] }
/**
 * currencyOffers('EUR') opens the bank transfer with the symbol 'EUR', while fromUser is the same
 * for every currency.
 */
export const currencyOffers = (symbol: string): Offers => ({
  1: [fromBank(symbol), fromUser],
  2: [toUser({ isFiat: 1 })],
})
