import IconCoin from '~icons/ph/currency-btc'
import IconMoney from '~icons/ph/currency-dollar'
import IconShares from '~icons/ph/chart-line-up'

/** What somebody can own here. */
export const assets = [
  { picture: IconCoin, name: 'activity.quickStartCryptoContract.card2Desc1' },
  { picture: IconShares, name: 'activity.quickStartCryptoContract.card2Desc2' },
  { picture: IconMoney, name: 'activity.quickStartCryptoContract.card2Desc3' },
] as const
