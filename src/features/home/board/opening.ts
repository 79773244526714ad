import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useRequest } from '@/kit/request'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useSession } from '@/store/session'

/** Those of the exchange tab. All others are swapped. */
const exchangeable = ['BTC', 'ETH', 'USDT', 'USDC', 'SOL']

/** Opens a coin where it can be bought. */
export function useCoinOpening(): (symbol: string) => void {
  const page = usePage()
  const session = useSession()

  const { run: swap } = useRequest((_symbol: string) => $api.swapSupportCoin({ symbol: 'USDT' }), {
    done(coins, symbol) {
      // The tab may have been left meanwhile.
      if (!page.isShown) return
      const coin = coins?.find(one => one.symbol === symbol)
      if (coin?.isTradable) router.push({ name: 'swap', params: { maxsymbol: 'USDT', nowsymbol: symbol } })
      else showToast(t('notSupportTrade'))
    },
    // The user has been told that the line is bad.
    unknown: () => {},
  })

  return symbol => {
    if (exchangeable.includes(symbol)) switchTabbar({ tab: 'currencyExchange', params: { symbol } })
    else if (session.isLogin) void swap(symbol)
    else router.push({ name: 'login' })
  }
}
