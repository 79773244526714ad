import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useSession } from '@/store/session'

/** Those of the exchange tab. All others are swapped. */
const exchangeable = ['BTC', 'ETH', 'USDT', 'USDC', 'SOL']

/** Opens a coin where it can be bought. */
export function useCoinOpening(): (symbol: string) => void {
  const page = usePage()
  const session = useSession()

  const { run: swap } = useSubmit(async (symbol: string) => {
    const reply = await $api.swapSupportCoin({ symbol: 'USDT' })
    if (!reply || !page.isShown) return
    if (reply.code !== 200) return showRefusal(reply)
    const coin = reply.result?.find(one => one.symbol === symbol)
    if (coin?.isTradable) router.push({ name: 'swap', params: { maxsymbol: 'USDT', nowsymbol: symbol } })
    else showToast(t('notSupportTrade'))
  })

  return symbol => {
    if (exchangeable.includes(symbol)) switchTabbar({ tab: 'currencyExchange', params: { symbol } })
    else if (session.isLogin) void swap(symbol)
    else router.push({ name: 'login' })
  }
}
