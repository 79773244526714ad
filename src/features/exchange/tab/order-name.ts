import { t } from '@/i18n'
import type { StandingOrder } from './standing-order'

export const orderName = ({ isSale, coin }: StandingOrder): string =>
  t(isSale ? 'currencyExchange.sellCoin' : 'currencyExchange.buyBitcoin', { coin })
