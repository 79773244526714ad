import { ref } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { useSession } from '@/store/session'

const key = 'ZELVO_ABOUT_RATING'
type Scores = Record<string, number>
const user = () => String(storage.get('uid') ?? '')

/** How likely the user is to recommend the app. Each user of the phone is asked once. */
export function useRating() {
  const stored = storage.get<Scores>(key)?.[user()] ?? 0
  const score = ref(stored)
  const isGiven = ref(stored > 0)

  const rate = useSubmit(async (wanted: number) => {
    if (isGiven.value) return
    if (!useSession().isLogin) return void router.push({ name: 'login' })
    score.value = wanted
    const reply = await $api.submitRating({ score: wanted })
    if (reply?.code !== 200) {
      score.value = 0
      if (reply) showRefusal(reply)
      return
    }
    isGiven.value = true
    storage.set(key, { ...storage.get<Scores>(key), [user()]: wanted })
    showToast(t('about.ratingSuccess'), { icon: 'success' })
  })
  return { score, isGiven, rate }
}
