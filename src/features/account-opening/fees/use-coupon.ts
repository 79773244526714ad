import { ref, watch } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'

/** A code that lowers the fee, for as long as it is good: it may run out, or be used up elsewhere. */
export function useCoupon() {
  const coupon = ref('')
  const check = useLoaded((coupon: string) => $api.checkCoupon({ coupon }, { isQuiet: true }), {
    of: () => coupon.value || undefined,
    // The user's own payment uses it up, and is told later than that.
    lifetime: Infinity,
  })
  watch(check.answer, answer => {
    if (!answer || answer.status === 0) return
    coupon.value = ''
    showToast(t('accountOpening.couponGone'), { duration: 4000 })
  })
  return { coupon, recheck: check.load }
}
