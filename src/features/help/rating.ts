import { ref } from 'vue'
import { $api } from '@/api'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useRequest } from '@/kit/request'
import { router } from '@/router/router'
import { useSession } from '@/store/session'

const key = 'ZELVO_ABOUT_RATING'
type Scores = Record<string, number>
const user = () => signedIn.uid

/** How likely the user is to recommend the app. Each user of the phone is asked once. */
export function useRating() {
  const stored = storage.get<Scores>(key)?.[user()] ?? 0
  const score = ref(stored)
  const isGiven = ref(stored > 0)

  const send = useRequest((wanted: number) => $api.submitRating({ score: wanted }), {
    done(_, wanted) {
      isGiven.value = true
      storage.set(key, { ...storage.get<Scores>(key), [user()]: wanted })
      showToast(t('about.ratingSuccess'), { icon: 'success' })
    },
    refused(reply) {
      score.value = 0
      showRefusal(reply)
    },
    unknown() {
      score.value = 0
      showToast(t('ct.outcomeUnknown'))
    },
  })
  function rate(wanted: number): void {
    if (!useSession().isLogin) return void router.push({ name: 'login' })
    if (isGiven.value || send.busy.value) return
    score.value = wanted
    void send.run(wanted)
  }
  return { score, isGiven, rate }
}
