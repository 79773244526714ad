import Big from 'big.js'
import type {
  C2CContactInfo,
  C2CPayMethodForm,
  C2CSupportedCoin,
  PayType,
  ShopStatus,
} from '../../src/features/p2p/records.ts'
import type { MarketCurrency } from '../../src/features/p2p/region.ts'
import { perUser, perWorld, textOf, type User } from '../frame/index.ts'
import type { Place } from '../frame/ledger.ts'
import { hasPassed, identityOf } from '../verification/verification.ts'

/** How a merchant that nobody plays behaves; a person plays the others. */
export type Manner = 'prompt' | 'late' | 'silent'

export interface Advert {
  no: string
  merchant: User
  /** Whether the merchant sells coins. */
  isSale: boolean
  coin: string
  fiat: MarketCurrency
  price: Big
  total: Big
  /** What no order has taken yet. */
  left: Big
  /** Of one order, in the currency. */
  least: Big
  most: Big
  payTypes: PayType[]
  status: 0 | 1 | 2
  manner?: Manner
  createdAt: number
}

export interface Trade {
  no: string
  advert: Advert
  buyer: User
  seller: User
  taker: User
  coins: Big
  money: Big
  payee: C2CPayMethodForm
  contact?: C2CContactInfo
  status: 0 | 1 | 2 | 3
  cancelMessage: string
  appeals: Set<'buyer' | 'seller'>
  createdAt: number
  deadline: number
  paidAt?: number
  endedAt?: number
}

/** Only these say how somebody trades: what is under way has neither failed nor succeeded. */
export const hasEnded = ({ status }: Pick<Trade, 'status'>): boolean => status === 1 || status === 3

export interface Trader {
  /** Where the user can be paid, by type. */
  accounts: Map<PayType, C2CPayMethodForm>
  contacts: Map<C2CContactInfo['key'], C2CContactInfo & { ut: number }>
  status: ShopStatus
  shopName: string
  hasDeposit: boolean
  merchantSince?: number
  leftAt?: number
  ban?: { until: number; isAppealed: boolean }
  shopBan?: { isAppealed: boolean }
}

export const traderOf = perUser((): Trader => ({
  accounts: new Map(),
  contacts: new Map(),
  status: -1,
  shopName: '',
  hasDeposit: false,
}))

export const adverts = perWorld((): Advert[] => [])
/** The newest first. */
export const trades = perWorld((): Trade[] => [])

export const deposit = { coin: 'USDT', amount: new Big(500) }

export const supportedCoins: Omit<C2CSupportedCoin, 'coinUrl'>[] = [
  ['USDT', 2, 10, 50_000, 5, 20_000] as const,
  ['BTC', 6, 0.0005, 5, 0.0001, 1] as const,
  ['ETH', 5, 0.005, 100, 0.002, 20] as const,
].map(([coin, decimals, least, most, leastOrder, mostOrder]) => ({
  coin,
  coinDecimalCount: decimals,
  allCoinCountMin: least,
  allCoinCountMax: most,
  singleStrokeCoinCountLimitMin: leastOrder,
  singleStrokeCoinCountLimitMax: mostOrder,
}))

export const decimalsOf = (coin: string) =>
  supportedCoins.find(supported => supported.coin === coin)?.coinDecimalCount ?? 2

export const isMerchant = (user: User) => traderOf(user).status === 1

/** Whether others can take the merchant's offers. */
export const isOnMarket = (user: User) => isMerchant(user) && !traderOf(user).ban && !traderOf(user).shopBan

export const purseOf = ({ uid }: User, coin: string): Place => ({ uid, account: 'FUNDS', coin })

export const nameOf = (user: User) => traderOf(user).shopName || user.name || `User ${user.uid.slice(-4)}`

/** As the identity check confirmed it. */
export const verifiedName = (user: User) =>
  hasPassed(user, 'primary') ? textOf(identityOf(user).fields.name) || user.name : ''
