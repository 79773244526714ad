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

/** Shares that were given lie in the position only once their market trades. */
async function isThere({ worth }: Reward): Promise<boolean> {
  const reply = await $api.stockmarketstatus({ market: worth.market || 'US' }, { ...inTime(), isQuiet: true })
  return reply?.code === 200 && reply.result.data[0]?.status === 'TRADING'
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
      const isStock = reward.kind === 'STOCK'
      if (answer.code !== 200 && !(isStock && causeOf(answer, 'shares') === 'notice')) {
        showRefusal(answer)
        return null
      }
      return { reward, outcome: !isStock || (await isThere(reward)) ? 'done' : 'waits' }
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
