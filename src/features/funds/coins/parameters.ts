import { code, flag, fromApp, oneOf } from '@/router/parameters'

/** What else the app knows of a coin and its network when it opens a page about them. */
export const aboutCoin = {
  name: fromApp,
  image: fromApp,
  fiat: fromApp,
  networkIcon: fromApp,
  arriveTime: fromApp,
  showTis: fromApp,
}

/** An address book is opened by a page that asks for an entry, and leads back there with all that the page had. */
export const book = {
  ...aboutCoin,
  symbol: code,
  network: fromApp,
  isQx: flag,
  check: oneOf('chain', 'inside'),
  targetPage: oneOf('withdraw', 'withdrawQx', 'withdrawBankQx'),
}
