/*
 * Keeps the app's services as short tuples grouped in sections and turns them into menu entries in
 * the current language. `getMenuList` translates on each call, so a list that was built earlier
 * keeps its old words after a change of language. `flattenMenu` joins the sections into one list
 * without repeated names, and `searchServices` filters such a list by what the user typed. What a
 * tap on an entry does isn't decided here: `path` and `relayOn` are the data from which
 * `openingOf` works it out.
 */
import type { Component } from 'vue'
import IconStocks from '~icons/ph/chart-line-up'
import IconPerson from '~icons/ph/user-plus'
import IconBroker from '~icons/ph/handshake'
import IconDeposit from '~icons/ph/arrow-down'
import IconWithdraw from '~icons/ph/arrow-up'
import IconBank from '~icons/ph/bank'
import IconNotices from '~icons/ph/bell'
import IconStockAccount from '~icons/ph/briefcase'
import IconRecurring from '~icons/ph/calendar-check'
import IconContracts from '~icons/ph/chart-bar'
import IconLicence from '~icons/ph/certificate'
import IconMessage from '~icons/ph/chat-circle-text'
import IconDeveloper from '~icons/ph/code'
import IconCard from '~icons/ph/credit-card'
import IconExchange from '~icons/ph/currency-circle-dollar'
import IconReward from '~icons/ph/gift'
import IconDividend from '~icons/ph/hand-coins'
import IconSupport from '~icons/ph/headset'
import IconPromoter from '~icons/ph/megaphone'
import IconClose from '~icons/ph/minus-circle'
import IconPay from '~icons/ph/paper-plane-tilt'
import IconAirdrop from '~icons/ph/parachute'
import IconInterface from '~icons/ph/plugs-connected'
import IconAdd from '~icons/ph/plus-circle'
import IconHelp from '~icons/ph/question'
import IconStatement from '~icons/ph/receipt'
import IconAutomatic from '~icons/ph/arrows-clockwise'
import IconTransfer from '~icons/ph/arrows-left-right'
import IconSwap from '~icons/ph/swap'
import IconReceive from '~icons/ph/tray-arrow-down'
import IconShares from '~icons/ph/trend-up'
import IconPeople from '~icons/ph/users-three'
import { t, type TextKey } from '@/i18n'
import type { ServiceMenuEntry as Service } from '@/kit/services'

/** Services that open in a way of their own. */
export type OwnService =
  | 'bankCreate'
  | 'bankAddAccount'
  | 'bankCancelAccount'
  | 'apiReceive'
  | 'developer'
  | 'dca'
  | 'stockAccount'
  | 'stockDividend'
  | 'stockTransfer'
  | 'usUS'
  | 'usHK'

/**
 * `path` is left out and declared again because an extending interface may narrow an inherited
 * property but not widen it, and here the words of `OwnService` are added.
 */
export interface ServiceMenuEntry extends Omit<Service, 'path'> {
  path: Service['path'] | OwnService
  name: string
  icon: Component
  /** The entry needs an open bank account. */
  relayOn?: 'bank'
}

/**
 * `id` stays the same in every language, while `name` is already translated, so code that has to
 * recognise a section should use `id`.
 */
export interface ServiceMenuSection {
  id: string
  name: string
  children: ServiceMenuEntry[]
}

/**
 * The order of the parts counts, as `getMenuList` unpacks them by position. Whatever stands in
 * `more` is spread over the finished entry.
 */
type Entry = [
  text: TextKey,
  path: ServiceMenuEntry['path'],
  icon: Component,
  more?: Pick<ServiceMenuEntry, 'params' | 'relayOn'>,
]

/**
 * Without `as const` the value would widen to `string` and no longer fit `relayOn?: 'bank'`.
 */
const relayOnBank = { relayOn: 'bank' } as const

/**
 * These five entries stand in two sections each. Sharing one tuple gives both places the same text
 * key and so the same name, which is what lets `flattenMenu` drop the second. This one has the
 * path 'buy' in common with the card purchase and differs from it by `params`.
 */
const people: Entry = ['menu.c2c', 'buy', IconPeople, { params: { type: 'c2c' } }]
const swap: Entry = ['ct.swapTitle', 'swap', IconSwap]
const deposit: Entry = ['ct.service.charge', 'charge', IconDeposit]
const withdraw: Entry = ['ct.service.withdrawal', 'withdraw', IconWithdraw]
const notices: Entry = ['ct.service.notice', 'NotificationCenter', IconNotices]

/**
 * A path may occur more than once with different texts or parameters: 'NotificationCenter' is
 * listed with `activeTabIndex` '0' as the message entry and without parameters as the notices. The
 * order of the sections matters too, because the first entry of a name is the one that
 * `flattenMenu` keeps. An entry without `relayOnBank`, such as 'Mutualtransfer', opens without a
 * look at the bank account, even inside the bank section.
 */
const sections: { id: string; title: TextKey; entries: Entry[] }[] = [
  {
    id: 'common',
    title: 'ct.service.tabList.commonFunction',
    entries: [
      ['tabbar.bank', 'bank', IconBank],
      ['menu.stock', 'us', IconStocks],
      people,
      swap,
      ['ct.service.buy', 'buy', IconCard],
      deposit,
      withdraw,
      ['menu.invite', 'invite', IconPerson],
      ['menu.message', 'NotificationCenter', IconMessage, { params: { activeTabIndex: '0' } }],
      ['ct.service.helpCenter', 'faq', IconHelp],
      notices,
      ['ct.service.onlineCustomerService', 'support', IconSupport],
    ],
  },
  {
    id: 'bank',
    title: 'tabbar.bank',
    entries: [
      ['ct.service.swissBank', 'bankCreate', IconBank, relayOnBank],
      ['menu.receive', 'receive', IconReceive, relayOnBank],
      ['menu.pay', 'pay', IconPay, relayOnBank],
      ['menu.autoTransfer', 'autoCoin', IconAutomatic, relayOnBank],
      ['menu.bankBill', 'orderHistoryBank', IconStatement, relayOnBank],
      ['ct.transfer', 'Mutualtransfer', IconTransfer],
      ['menu.addAccount', 'bankAddAccount', IconAdd, relayOnBank],
      ['menu.cancelAccount', 'bankCancelAccount', IconClose, relayOnBank],
    ],
  },
  {
    id: 'crypto',
    title: 'ct.service.tabList.encryption',
    entries: [
      people,
      ['ct.buyCryptoWithCard', 'buy', IconCard],
      swap,
      deposit,
      withdraw,
      ['menu.exchange', 'currencyExchange', IconExchange],
      ['menu.contract', 'trade', IconContracts],
      ['menu.dca', 'dca', IconRecurring],
      ['menu.apiReceive', 'apiReceive', IconInterface],
    ],
  },
  {
    id: 'stock',
    title: 'menu.stock',
    entries: [
      ['menu.stockAccount', 'stockAccount', IconStockAccount],
      ['ct.service.usStock', 'usUS', IconStocks],
      ['ct.service.hkStock', 'usHK', IconShares],
      ['menu.stockTransfer', 'stockTransfer', IconTransfer],
      ['menu.stockDividend', 'stockDividend', IconDividend],
    ],
  },
  {
    id: 'activity',
    title: 'ct.service.tabList.activitiesRewards',
    entries: [
      notices,
      ['ct.service.invite', 'invite', IconPerson],
      ['ct.service.agents', 'agent', IconBroker],
      ['ct.service.KOLCooperation', 'kol', IconPromoter],
      ['ct.service.myReward', 'reward', IconReward],
      ['ct.service.airdrop', 'orderHistory', IconAirdrop, { params: { type: 'AIRDROP' } }],
    ],
  },
  {
    id: 'other',
    title: 'ct.service.tabList.other',
    entries: [
      ['menu.developer', 'developer', IconDeveloper],
      ['menu.licenseQuery', 'about', IconLicence],
    ],
  },
]

/** Every service of the app, in the language on screen. */
export const getMenuList = (): ServiceMenuSection[] =>
  sections.map(({ id, title, entries }) => ({
    id,
    name: t(title),
    children: entries.map(([text, path, icon, more]) => ({ name: t(text), path, icon, ...more })),
  }))

/** Each service once, by its name. */
export function flattenMenu(menu: ServiceMenuSection[]): ServiceMenuEntry[] {
  // The key is the translated name, not the path, since different services share the path 'buy'.
  // Two text keys that read alike in one language therefore merge there, and the length of the
  // result can vary with the language.
  const byName = new Map<string, ServiceMenuEntry>()
  for (const entry of menu.flatMap(({ children }) => children)) {
    // The first entry wins: the deposit stays at its place among the common services, and its copy
    // in the crypto section is dropped.
    if (!byName.has(entry.name)) byName.set(entry.name, entry)
  }
  // A Map gives its values in the order of insertion, so the menu's order survives.
  return [...byName.values()]
}

/**
 * Makes spacing and case irrelevant on both sides of the comparison: ' Open   Bank ' becomes 'open
 * bank'.
 */
const plain = (text: string) => text.replace(/\s+/g, ' ').trim().toLowerCase()

/**
 * A keyword that is empty or all spaces becomes '', which every name includes, so the whole list
 * comes back.
 */
export const searchServices = (services: ServiceMenuEntry[], keyword: string): ServiceMenuEntry[] =>
  services.filter(({ name }) => plain(name).includes(plain(keyword)))
