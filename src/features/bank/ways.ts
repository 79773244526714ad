/*
 * Lists the ways to move money into and out of bank accounts, each with its text keys, icon and
 * the page it leads to. The general lists are built once when the module loads, while the account
 * lists are built per call, so that the account's coin and id travel along as route parameters.
 * Rail names sit behind `words` functions and are looked up when those are called.
 */
import IconBank from '~icons/ph/bank'
import IconGlobe from '~icons/ph/globe'
import IconUser from '~icons/ph/user'
import IconWallet from '~icons/ph/wallet'
import { railList } from '@/money/bank/reach'
import type { NamedTarget } from '@/router/pages'
import type { Way } from '@/ui/choices/WayList.vue'

/** A way to bring money to a bank account or to take it away, and the page where it starts. */
export interface BankWay extends Way {
  page: NamedTarget
}

/** The account on whose page the way is offered, and which it is therefore about. */
interface Origin {
  coin: string
  accountId: string
}

/** From another bank, in a currency that the tab asks for first. */
export const fromOtherBank: BankWay = {
  title: 'fiatBank.transferIn.bank.title',
  text: 'fiatBank.transferIn.bank.desc',
  // A function rather than a value, so railList isn't called while the module loads.
  words: () => ({ rails: railList() }),
  icon: IconGlobe,
  page: { name: 'fiatTransferIn' },
}

export const waysIn: BankWay[] = [
  fromOtherBank,
  {
    title: 'fiatBank.transferIn.balance.title',
    text: 'fiatBank.transferIn.balance.desc',
    icon: IconWallet,
    page: { name: 'transfer' },
  },
  {
    title: 'fiatBank.transferIn.internal.title',
    text: 'fiatBank.transferIn.internal.desc',
    icon: IconUser,
    page: { name: 'qxBankTransferIn' },
  },
]

/**
 * Without an origin, spreading it adds nothing and the pages open with no account chosen. Both
 * ways to a friend lead to the same page; `isQx: 1` alone marks the one that ends on the balance.
 */
const waysFrom = (origin?: Origin): BankWay[] => [
  {
    title: 'fiatBank.transferOut.toBalance.title',
    text: 'fiatBank.transferOut.toBalance.desc',
    icon: IconWallet,
    page: { name: 'transfer', params: { isFiat: 1, ...origin } },
  },
  {
    title: 'fiatBank.transferOut.toFriendBalance.title',
    text: 'fiatBank.transferOut.toFriendBalance.desc',
    icon: IconUser,
    page: { name: 'withdrawBankQx', params: { isQx: 1, ...origin } },
  },
  {
    title: 'fiatBank.transferOut.toFriendBank.title',
    text: 'fiatBank.transferOut.toFriendBank.desc',
    icon: IconBank,
    page: { name: 'withdrawBankQx', params: origin },
  },
  {
    title: 'fiatBank.transferOut.otherBank.title',
    text: 'fiatBank.transferOut.otherBank.desc',
    words: () => ({ rails: railList(origin?.coin) }),
    icon: IconGlobe,
    page: { name: 'transferOut', params: origin },
  },
]
/**
 * Built without an origin, so `params` is undefined for the last two ways.
 */
export const waysOut = waysFrom()
export const accountWaysOut = (origin: Origin): BankWay[] => waysFrom(origin)

/**
 * The pages take the currency under different names: `symbol` for fiatTransferIn, `coin` for
 * transfer. Unlike waysIn, this list has no way for a transfer from another user.
 */
export const accountWaysIn = ({ coin, accountId }: Origin): BankWay[] => [
  {
    title: 'fiatBank.transferIn.bank.title',
    text: 'fiatBankNew.transferInDesc',
    words: () => ({ rails: railList(coin) }),
    icon: IconGlobe,
    mark: 'swiftACHFedwire',
    page: { name: 'fiatTransferIn', params: { symbol: coin, accountId } },
  },
  {
    title: 'fiatBank.transferIn.balance.title',
    text: 'fiatBank.transferIn.balance.desc',
    icon: IconWallet,
    page: { name: 'transfer', params: { coin, accountId } },
  },
]
