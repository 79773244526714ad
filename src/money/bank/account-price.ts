import { computed } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { moneyText } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { useSession } from '@/store/session'

/** What the bank charges now for an account in dollars, as texts: to open it, and for a year. It tells its users alone. */
export function useAccountPrice() {
  const session = useSession()
  const fees = useLoaded((_, options) => $api.openCommissionInfo({ symbol: 'USD', isCompany: 0 }, options))
  const textOf = (fee?: Figure) => (session.isLogin ? moneyText('USD', fee) : t('bank.priceForUsers'))
  return computed(() => ({ opening: textOf(fees.answer.value?.usd), year: textOf(fees.answer.value?.year) }))
}
