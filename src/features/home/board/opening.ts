import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { switchTabbar } from '@/router/tabs'
import { selectStock } from '@/market/stocks/stock'
import type { StockRow } from './rows'

const exchangeable = ['BTC', 'ETH', 'USDT', 'USDC', 'SOL']

export function openCoin(symbol: string): void {
  if (exchangeable.includes(symbol)) switchTabbar({ tab: 'currencyExchange', params: { symbol } })
  else showToast(t('notSupportTrade'))
}

export function openShare({ symbol, name, market }: Pick<StockRow, 'symbol' | 'name' | 'market'>): void {
  selectStock({ code: symbol, name, market })
  switchTabbar({ tab: 'us' })
}
