import { computed, reactive, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { phone } from '@/host/phone'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useRequest } from '@/kit/request'
import type { SurveyReward } from './records'
import { type Answers, answersToSend, isResting, outcomeOf, sellReason } from './survey'

const answeredKey = 'withdrawSurveySubmitted'

type Step = 'reasons' | 'sell' | 'limit' | 'prize'

/** Asks why the user withdraws, at most once a day, and goes on with the withdrawal in any case. */
export function useSurvey(amount: string, proceed: () => void) {
  const isSwitchedOn = ref(false)
  const step = ref<Step>()
  const answers: Answers = reactive(new Map<string, string>())
  const reward = shallowRef<SurveyReward>({})

  /** Nobody waits for it: without an answer there is no survey. */
  void $api.getQuestionnaireSwitchStatus({}, { isQuiet: true }).then(reply => {
    isSwitchedOn.value = reply?.code === 200 && reply.result.questionnaireEnabled
  })

  function leaveFor(next: () => void): void {
    step.value = undefined
    next()
  }

  const clientType = phone.platform === 'ios' ? 1 : 2
  const request = useRequest(() => $api.questionnaireSubmit({ amount, ...answersToSend(answers), clientType }), {
    done(result) {
      storage.set(answeredKey, Date.now())
      // Who was not kept waiting any longer is withdrawing already.
      if (step.value !== 'reasons') return
      reward.value = result ?? {}
      const outcome = outcomeOf(reward.value)
      if (outcome === 'none') leaveFor(proceed)
      else step.value = outcome
    },
    // That the line was lost has been said; more would sound as if it were about the withdrawal.
    unknown: () => undefined,
  })

  return {
    answers,
    reward,
    isSubmitting: request.busy,
    submit(): void {
      if (answers.size) void request.run()
      else showToast(t('survey.toast.selectAtLeastOne'))
    },
    /** Which of its popups is open; none can be dismissed but by its buttons. */
    step: computed(() => step.value),
    begin(): void {
      if (isSwitchedOn.value && !isResting(storage.get<number>(answeredKey), Date.now())) step.value = 'reasons'
      else proceed()
    },
    toggle(reason: string): void {
      if (reason === sellReason) step.value = 'sell'
      else if (!answers.delete(reason)) answers.set(reason, '')
    },
    back: () => void (step.value = 'reasons'),
    proceed: () => leaveFor(proceed),
    leaveFor,
  }
}
