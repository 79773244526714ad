import IconEuro from '~icons/ph/currency-eur'
import IconCoin from '~icons/ph/currency-btc'
import IconMoney from '~icons/ph/currency-dollar'
import IconPound from '~icons/ph/currency-gbp'
import IconUsers from '~icons/ph/users-three'
import IconShares from '~icons/ph/chart-line-up'
import type { TextKey } from '@/i18n'

/** What somebody can own here. */
export const assets = [
  { picture: IconCoin, name: 'activity.quickStartCryptoContract.card2Desc1' },
  { picture: IconShares, name: 'activity.quickStartCryptoContract.card2Desc2' },
  { picture: IconMoney, name: 'activity.quickStartCryptoContract.card2Desc3' },
] as const

/** What comes into a bank account, in the order in which pages name it. */
const incoming = [IconMoney, IconEuro, IconPound, IconUsers]
export const payments = (names: TextKey[]) => incoming.map((picture, index) => ({ picture, name: names[index]! }))
