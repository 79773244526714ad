/*
 * Joins the page lists of the features, the gallery and the shell into one array, and the tabs of
 * five features into one record. `startApp` hands the array to the router and copies the record
 * into `tabScreens` before anything is opened. The array also serves the type checker: its
 * inferred type is what the router's module learns about the app's pages.
 */
import { pages as accountOpening } from '@/features/account-opening/pages'
import { pages as activities } from '@/features/activities/pages'
import { pages as bank, tab as bankTab } from '@/features/bank/pages'
import { pages as contracts, tab as contractsTab } from '@/features/contracts/pages'
import { pages as exchange, tab as exchangeTab } from '@/features/exchange/pages'
import { pages as fiat } from '@/features/fiat/pages'
import { pages as funds } from '@/features/funds/pages'
import { pages as help } from '@/features/help/pages'
import { pages as home } from '@/features/home/pages'
import { pages as notices } from '@/features/notices/pages'
import { pages as p2p } from '@/features/p2p/pages'
import { pages as partner } from '@/features/partner/pages'
import { pages as prepaidCard } from '@/features/prepaid-card/pages'
import { pages as profile } from '@/features/profile/pages'
import { pages as rewards } from '@/features/rewards/pages'
import { pages as security } from '@/features/security/pages'
import { pages as older } from '@/features/older/pages'
import { pages as signIn } from '@/features/sign-in/pages'
import { pages as stocks, tab as stocksTab } from '@/features/stocks/pages'
import { pages as verification } from '@/features/verification/pages'
import { pages as wallet, tab as walletTab } from '@/features/wallet/pages'
import type { Page } from '@/router/pages'
import { pages as gallery } from './gallery/pages'
import { pages as shell } from './shell-pages'

/** Every page of the app. Two features have a route `buy`: the first one, of exchange, is the one that opens. */
const pages = [
  ...exchange,
  ...home,
  ...signIn,
  ...security,
  ...profile,
  ...verification,
  ...funds,
  ...wallet,
  ...contracts,
  ...stocks,
  ...p2p,
  ...older,
  ...bank,
  ...fiat,
  ...prepaidCard,
  ...accountOpening,
  ...rewards,
  ...activities,
  ...partner,
  ...notices,
  ...help,
  ...shell,
  ...gallery,
]

/**
 * Merges the list's type into the router's own interface, so the router needs no import from the
 * app. Annotating `pages` as `Page[]` would leave only that general type here.
 */
declare module '@/router/pages' {
  interface AllPages {
    list: typeof pages
  }
}

/**
 * The same array under the wider type, for code that handles pages without knowing which they are.
 */
export const allPages: Page[] = pages

/**
 * Keys differ from the features' names: `us` holds the stocks tab, `trade` that of contracts and
 * `personal` the wallet's.
 */
export const allTabs = {
  currencyExchange: exchangeTab,
  bank: bankTab,
  us: stocksTab,
  trade: contractsTab,
  personal: walletTab,
}
