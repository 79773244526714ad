/*
 * The buttons offered for a coin, as constant data in display order: one list for crypto coins,
 * one for currencies. Labels are translation keys, and routes are page names without parameters.
 */
import type { Component } from 'vue'
import IconReceive from '~icons/ph/arrow-down'
import IconSend from '~icons/ph/arrow-up'
import IconWithdraw from '~icons/ph/bank'
import IconSell from '~icons/ph/hand-coins'
import IconBuy from '~icons/ph/shopping-cart'
import IconSwap from '~icons/ph/swap'
import type { TextKey } from '@/i18n'

export interface CoinAction {
  label: TextKey
  icon: Component
  /** The page that it opens; none yet for buying. */
  route?: string
}

/**
 * Receiving opens 'charge' here but 'CurrencyCharge' for currencies; sending opens the same page
 * in both lists.
 */
export const cryptoActions: CoinAction[] = [
  { label: 'Types.Buy', icon: IconBuy },
  { label: 'Types.Receive', icon: IconReceive, route: 'charge' },
  { label: 'Types.Send', icon: IconSend, route: 'TransferOut' },
  { label: 'Types.Swap', icon: IconSwap, route: 'swap' },
  { label: 'Types.Sell', icon: IconSell, route: 'sell' },
]

/**
 * Converting opens the same 'swap' page as swapping does, under another label.
 */
export const currencyActions: CoinAction[] = [
  { label: 'Types.Receive', icon: IconReceive, route: 'CurrencyCharge' },
  { label: 'Types.Send', icon: IconSend, route: 'TransferOut' },
  { label: 'Types.convert', icon: IconSwap, route: 'swap' },
  { label: 'Types.Withdrawal', icon: IconWithdraw, route: 'withdraw' },
]
