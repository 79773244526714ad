import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { priceText } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { alertTypeOf } from './price-line'

/** Has the user told when a coin costs as much as a point of its line. Alerts are always set in dollars. */
export const usePriceAlert = () =>
  useSubmit(
    async (coin: string, target: string, price: Figure) => {
      const reply = await $api.addPriceAlert({
        symbol: `${coin}USD`,
        targetPrice: target,
        alertType: alertTypeOf(target, price),
      })
      if (reply?.code === 200) {
        showToast(t('currencyExchange.priceAlertEnabled', { coin, price: priceText('USD', target) }), {
          icon: 'success',
        })
      } else if (reply) showRefusal(reply)
      return reply
    },
    { onUnknown: () => showToast(t('exchange.alertUnknown')) },
  )
