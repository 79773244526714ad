/*
 * Offers what to do next with money that was moved between the user's own accounts. The offers are
 * constants, with keys for their texts and a function that opens the right page when it is called.
 * followUpsOf picks among them by the way the money went and, for coins, by the account it
 * reached.
 */
import type { Component } from 'vue'
import IconContracts from '~icons/ph/chart-line-up'
import IconBuy from '~icons/ph/coins'
import IconSell from '~icons/ph/hand-coins'
import IconSwap from '~icons/ph/swap'
import IconPeople from '~icons/ph/users'
import IconFriend from '~icons/ph/paper-plane-tilt'
import type { TextKey } from '@/i18n'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { type OwnTransfer, wayOf } from './transfer'

/**
 * An offer without a service doesn't depend on the hours of the bank.
 */
export interface FollowUp {
  icon: Component
  /** Keys of its texts. */
  name: TextKey
  text: TextKey
  /** The bank does it, in its working hours alone. */
  service?: 'buy' | 'sell'
  open: () => unknown
}

const swap: FollowUp = {
  icon: IconSwap,
  name: 'ct.swapTitle',
  text: 'ct.quickExchangeForStocks',
  open: () => router.push({ name: 'swap' }),
}
const contracts: FollowUp = {
  icon: IconContracts,
  name: 'ct.cryptoTrading',
  text: 'ct.perpetualContractsTrading',
  open: () => switchTabbar({ tab: 'trade' }),
}
const buy: FollowUp = {
  icon: IconBuy,
  name: 'ct.fiatBuy',
  text: 'ct.fiatBuyDesc',
  service: 'buy',
  open: () => router.push({ name: 'fiatBuy' }),
}
const sell: FollowUp = {
  icon: IconSell,
  name: 'ct.fiatSell',
  text: 'ct.fiatSellDesc',
  service: 'sell',
  open: () => router.push({ name: 'fiatSell' }),
}
const sellToPeople: FollowUp = {
  icon: IconPeople,
  name: 'nt.c2CSell',
  text: 'ct.c2cSellForLocalCurrency',
  open: () => router.push({ name: 'buy', params: { type: 'c2c', c2cType: 'sell' } }),
}
const sendToFriend: FollowUp = {
  icon: IconFriend,
  name: 'nt.zelvoraTransfer',
  text: 'ct.zeroFeeTransferToFriends',
  // With isQx currencies can be chosen as well as coins, since the money goes to another user and
  // not to a blockchain.
  open: () => router.push({ name: 'symbolWithdraw', params: { targetPage: 'withdrawQx', isQx: 1 } }),
}

/** What the money can be used for where it is now. */
export function followUpsOf(moved: Pick<OwnTransfer, 'from' | 'to'>): FollowUp[] {
  const way = wayOf(moved)
  // The money has left the bank for the funding account, where it can be swapped or traded with.
  if (way === 'fromBank') return [swap, contracts]
  // What remains has ended in a bank account, from the funding account or from another one at the
  // bank, so the bank's own services fit.
  if (way !== 'coins') return [buy, sell]
  // Coins in the funding account can be sold, swapped or sent on; in the contract account they are
  // there for trading.
  return moved.to.kind === 'FUNDS' ? [sellToPeople, swap, sendToFriend] : [contracts]
}
