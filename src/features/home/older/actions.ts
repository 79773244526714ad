/*
 * The buttons offered for a coin, as constant data in display order, with one list for crypto
 * coins and one for currencies. Each target is built when its button is used, from the code handed
 * to `page`.
 */
import type { Component } from 'vue'
import IconReceive from '~icons/ph/arrow-down'
import IconSend from '~icons/ph/arrow-up'
import IconWithdraw from '~icons/ph/bank'
import IconSell from '~icons/ph/hand-coins'
import IconBuy from '~icons/ph/shopping-cart'
import IconSwap from '~icons/ph/swap'
import type { TextKey } from '@/i18n'
import type { NamedTarget } from '@/router/pages'

/**
 * As `page` is a function, the same lists serve any coin.
 */
export interface CoinAction {
  label: TextKey
  icon: Component
  /** The page that it opens, some with the coin's code; none yet for buying. */
  page?: (fromCurrency: string) => NamedTarget
}

/**
 * For 'BTC', receiving gives the page 'charge' with fromCurrency 'BTC', and selling passes the
 * code likewise. Sending and swapping ignore it.
 */
export const cryptoActions: CoinAction[] = [
  { label: 'Types.Buy', icon: IconBuy },
  { label: 'Types.Receive', icon: IconReceive, page: fromCurrency => ({ name: 'charge', params: { fromCurrency } }) },
  { label: 'Types.Send', icon: IconSend, page: () => ({ name: 'TransferOut' }) },
  { label: 'Types.Swap', icon: IconSwap, page: () => ({ name: 'swap' }) },
  { label: 'Types.Sell', icon: IconSell, page: fromCurrency => ({ name: 'sell', params: { fromCurrency } }) },
]

export const currencyActions: CoinAction[] = [
  {
    label: 'Types.Receive',
    icon: IconReceive,
    // The one entry of this list that passes the code on.
    page: fromCurrency => ({ name: 'CurrencyCharge', params: { fromCurrency } }),
  },
  { label: 'Types.Send', icon: IconSend, page: () => ({ name: 'TransferOut' }) },
  { label: 'Types.convert', icon: IconSwap, page: () => ({ name: 'swap' }) },
  { label: 'Types.Withdrawal', icon: IconWithdraw, page: () => ({ name: 'withdraw' }) },
]
