import { ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { inTime } from '@/kit/patience'
import { causeOf, showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import type { Reward } from '@/money/coupons/reward'
import { forThisLogin } from '@/store/session'

/** What came of using a reward. Shares may still have to wait for their market; without an answer nobody knows. */
export interface Claimed {
  reward: Reward
  outcome: 'done' | 'waits' | 'unknown'
}

function send({ id, kind }: Reward) {
  const coupon = { userCouponId: id }
  const quietly = { ...inTime(), isQuiet: true }
  if (kind === 'STOCK') return $api.useStockCoupon(coupon, quietly)
  return kind === 'FEE' ? $api.useFeeCoupon(coupon, quietly) : $api.useCaseCoupon(coupon, quietly)
}

/** Uses up rewards, one at a time and each once. Whatever came of it, they are loaded anew. */
export function useClaims(reload: () => unknown) {
  const claimed = shallowRef<Claimed>()
  const underWay = ref<string>()

  const submit = useSubmit(async (reward: Reward): Promise<Claimed | null> => {
    underWay.value = reward.id
    try {
      const reply = await forThisLogin(send(reward).then(answer => ({ answer })))
      // Whoever has signed in meanwhile has nothing to do with it.
      if (!reply) return null
      const { answer } = reply
      if (!answer) return { reward, outcome: 'unknown' }
      if (answer.code === 200) return { reward, outcome: 'done' }
      // Their market is closed.
      if (reward.kind === 'STOCK' && causeOf(answer, 'shares') === 'notice') return { reward, outcome: 'waits' }
      showRefusal(answer)
      return null
    } finally {
      underWay.value = undefined
    }
  })

  async function claim(reward: Reward): Promise<void> {
    const outcome = await submit.run(reward)
    if (outcome === undefined) return
    claimed.value = outcome ?? undefined
    void reload()
  }

  return { claim, claimed, underWay }
}
