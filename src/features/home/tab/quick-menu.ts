/*
 * Builds the shortcuts of the quick menu as plain data, from the language and from whether the
 * menu is open. Closed, it gives four shortcuts and "more"; open, the same four, five others and
 * "more" at the end. The function keeps no state, so the caller has to call it again when either
 * input changes.
 */
import type { Component } from 'vue'
import IconPay from '~icons/ph/arrow-up'
import IconNotices from '~icons/ph/bell'
import IconContracts from '~icons/ph/chart-bar'
import IconMore from '~icons/ph/squares-four'
import IconDeposit from '~icons/ph/arrow-down'
import IconSwap from '~icons/ph/swap'
import IconBuy from '~icons/ph/credit-card'
import IconHelp from '~icons/ph/question'
import IconStocks from '~icons/ph/chart-line-up'
import IconPeople from '~icons/ph/users-three'
import type { TextKey } from '@/i18n'
import type { ServiceMenuEntry } from '@/kit/services'

export interface MenuEntry {
  /**
   * Not unique in the open menu: "buy" stands there twice, so a list can't tell its entries apart
   * by this alone.
   */
  key: ServiceMenuEntry['path']
  label: TextKey
  icon: Component
  /** Where the guide points. */
  id?: string
  params?: ServiceMenuEntry['params']
}

/** One row of shortcuts; "more" opens the second, and there leads to all services. */
export function quickMenu(language: string, isOpen: boolean): MenuEntry[] {
  // English starts with buying by bank, every other language with c2c. The open menu has a c2c
  // entry of its own in either case.
  const type = language === 'en' ? 'bank' : 'c2c'
  const buy: MenuEntry = { key: 'buy', label: 'menu.buy', icon: IconBuy, params: { type } }
  const more: MenuEntry = { key: 'more', label: 'menu.more', icon: IconMore }
  const first: MenuEntry[] = [
    buy,
    { key: 'charge', label: 'ct.service.charge', icon: IconDeposit },
    { key: 'swap', label: 'ct.swapTitle', icon: IconSwap },
    { key: 'us', label: 'ct.service.stock', icon: IconStocks },
  ]
  // The id differs between the closed and the open menu, so the guide can point at the right
  // "more".
  if (!isOpen) return [...first, { ...more, id: 'moreBtn' }]
  return [
    ...first,
    { key: 'pay', label: 'menu.pay', icon: IconPay },
    // They have no tab of their own in the bar.
    { key: 'trade', label: 'menu.contract', icon: IconContracts },
    { key: 'NotificationCenter', label: 'ct.service.notice', icon: IconNotices },
    { key: 'buy', label: 'menu.c2c', icon: IconPeople, params: { type: 'c2c' } },
    { key: 'faq', label: 'ct.service.faq', icon: IconHelp },
    { ...more, id: 'moreBtn2' },
  ]
}
