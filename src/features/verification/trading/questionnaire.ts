/*
 * Takes the risk questionnaire from the chosen answers to the platform's verdict and on to the
 * acknowledgement of the risks. A pass only reports onPassed; the flow ends when answerDisclosure
 * has sent the user's decision. Both requests note `opening` before they wait and compare it
 * afterwards.
 */
import { computed, ref } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { sleep } from '@/lib/timing'
import { type Answers, completeAnswers } from './questions'

interface Outcomes {
  /** The platform takes the answers; the risks are still to be acknowledged. */
  onPassed: () => void
  onAcknowledged: () => void
  /**
   * Called after a negative verdict, and also when the user declines to acknowledge the risks.
   */
  onNotPassed: () => void
}

/** From the answers to the platform's verdict. What was under way when it was closed has no outcome any more. */
export function useQuestionnaire({ onPassed, onAcknowledged, onNotPassed }: Outcomes) {
  const show = ref(false)
  const answers = ref<Answers>({})
  // Replaced at each opening and closing. Symbols are unique, so a request from before a quick
  // close and reopen is still recognised as stale, which `show` alone couldn't tell.
  let opening = Symbol('opening')

  function open(): void {
    opening = Symbol('opening')
    // Cleared on opening and not after a refusal, so the user can submit the same answers again.
    answers.value = {}
    show.value = true
  }

  function close(): void {
    opening = Symbol('closed')
    show.value = false
  }

  const submission = useSubmit(async () => {
    const chosen = completeAnswers(answers.value)
    if (!chosen) return showToast(t('riskAssessment.answerAll'), { duration: 1500, icon: 'error' })
    const began = opening
    const reply = await $api.submitUserAnswers({ answers: chosen })
    if (!reply || began !== opening) return
    if (reply.code !== 200) return showRefusal(reply)
    showToast(t('ct.submitSuccess'), { duration: 1500, icon: 'success' })
    await sleep(1500)
    // Checked a second time, as the sheet may have been closed during the pause.
    if (began !== opening) return
    if (reply.result?.go) onPassed()
    else onNotPassed()
  })

  const disclosure = useSubmit(async (acknowledge: boolean) => {
    const began = opening
    const reply = await $api.confirmRiskDisclosure({ acknowledge })
    if (began !== opening) return
    // A refusal by the user counts whatever the platform replies, even if no reply comes; only an
    // acceptance needs code 200.
    if (!acknowledge) onNotPassed()
    else if (reply?.code === 200) onAcknowledged()
    else if (reply) showRefusal(reply)
  })

  const isSubmitting = computed(() => submission.busy.value || disclosure.busy.value)
  return { show, answers, isSubmitting, open, close, submit: submission.run, answerDisclosure: disclosure.run }
}
