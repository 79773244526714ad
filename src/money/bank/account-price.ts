import { computed } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { moneyText } from '@/lib/currencies'
import { useSession } from '@/store/session'

/**
 * What the bank charges now for an account in dollars, as texts: to open it, and for a year. Visitors may ask, too; where
 * the platform doesn't tell them, they read who is told.
 */
export function useAccountPrice() {
  const session = useSession()
  const fees = useLoaded((_, options) => $api.openCommissionInfo({ symbol: 'USD', isCompany: 0 }, options), {
    visitors: true,
  })
  const isForUsers = computed(() => !session.isLogin && fees.state.value === 'failed')
  return computed(() => {
    if (isForUsers.value) return { opening: t('bank.priceForUsers'), year: t('bank.priceForUsers') }
    const known = fees.answer.value
    return { opening: moneyText('USD', known?.usd), year: t('bank.perYear', { fee: moneyText('USD', known?.year) }) }
  })
}
