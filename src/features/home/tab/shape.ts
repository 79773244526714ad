import { computed, onScopeDispose, ref, watch } from 'vue'
import { storage } from '@/host/storage'
import { useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import type { Reward } from './reward'

interface Shape {
  /** The stage of the first-deposit reward, which takes the place of the summary. */
  rewardStage?: number
  needsVerification?: boolean
}

const shapeKey = 'ZELVO_HOME_SHAPE'
const patience = 2000

/**
 * What stands on the tab. It begins as it was last time, so that nothing jumps when the platform answers. Somebody who
 * is new here waits for the answers, but not for long.
 */
export function useShape(reward: Reward) {
  const session = useSession()
  const before = ref(storage.get<Shape>(shapeKey))
  const isLate = ref(false)
  const timer = setTimeout(() => (isLate.value = true), patience)
  onScopeDispose(() => clearTimeout(timer))
  onScopeDispose(sessionEnd.add(() => (before.value = undefined)))

  const shape = computed((): Shape => ({
    rewardStage: reward.answer.value ? reward.answer.value.stage : before.value?.rewardStage,
    needsVerification: session.isAuthKnown ? !session.hasPrimaryAuth : before.value?.needsVerification,
  }))
  const isKnown = computed(() => reward.state.value === 'ready' && session.isAuthKnown)
  watch([isKnown, shape], () => isKnown.value && storage.set(shapeKey, shape.value))

  return { shape, isReady: computed(() => Boolean(before.value) || isKnown.value || isLate.value) }
}
