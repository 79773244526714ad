import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useRequest } from '@/kit/request'
import { priceText } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { alertTypeOf } from './price-line'

/** Has the user told when a coin costs as much as a point of its line. Alerts are always set in dollars. */
export const usePriceAlert = (done?: () => unknown) =>
  useRequest(
    (coin: string, target: string, price: Figure) =>
      $api.addPriceAlert({ symbol: `${coin}USD`, targetPrice: Number(target), alertType: alertTypeOf(target, price) }),
    {
      done(_, coin, target) {
        const text = t('currencyExchange.priceAlertEnabled', { coin, price: priceText('USD', target) })
        showToast(text, { icon: 'success' })
        return done?.()
      },
      unknown: () => showToast(t('exchange.alertUnknown')),
    },
  )
