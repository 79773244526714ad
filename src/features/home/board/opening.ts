import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { switchTabbar } from '@/router/tabs'

const exchangeable = ['BTC', 'ETH', 'USDT', 'USDC', 'SOL']

export function openCoin(symbol: string): void {
  if (exchangeable.includes(symbol)) switchTabbar({ tab: 'currencyExchange', params: { symbol } })
  else showToast(t('notSupportTrade'))
}
