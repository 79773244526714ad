import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import type { C2CPublishRequest } from '../records'

/** All that an offer is about, such as "100 USDT", or "USDT for 700 CNY" where its merchant has set the money. */
export const totalText = ({ type, coin, fiatType, sellCount, sellAmount }: C2CPublishRequest): string =>
  type === 0
    ? `${amountText(sellCount)} ${coin}`
    : t('c2c.coinsFor', { coins: coin, amount: `${amountText(sellAmount)} ${fiatType}` })
