import { computed, ref, shallowRef, watch } from 'vue'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSubmit } from '@/kit/submit'
import { findUser } from '@/money/payees/find-user'
import { goBackByName } from '@/router/router'
import { keyed } from './entry-list'
import { addPayees, blankPayee, findPayeeProblems, type FoundPayee } from './new-payees'
import { saveAfterCheck } from './save'

/** New payees: each is looked up, and shown to the user before it is saved. */
export function useNewPayees() {
  const { options } = usePage()
  const payees = ref([keyed(blankPayee)])
  const problems = ref<(string | undefined)[]>([])
  /** What is shown to the user, and saved. */
  const found = shallowRef<FoundPayee[]>([])
  const isAsking = ref(false)
  watch(payees, () => (problems.value = []), { deep: true })

  const lookUp = useSubmit(async () => {
    problems.value = findPayeeProblems(payees.value)
    if (problems.value.some(Boolean)) return
    const wanted = payees.value.map(payee => ({ ...payee }))
    const answers = await Promise.all(wanted.map(({ account }) => findUser(account)))
    const uids = answers.map(answer => (answer && 'user' in answer ? answer.user.uid : undefined))
    problems.value = answers.map((answer, index) => {
      if (!answer) return undefined
      if ('problem' in answer) return answer.problem
      return uids.indexOf(answer.user.uid) < index ? t('nt.cannotAddDuplicate') : undefined
    })
    found.value = wanted.flatMap((payee, index) => {
      const answer = answers[index]
      return answer && 'user' in answer ? [{ ...payee, user: answer.user }] : []
    })
    isAsking.value = found.value.length === wanted.length && !problems.value.some(Boolean)
  })

  function save(): void {
    isAsking.value = false
    saveAfterCheck(addPayees(found.value), {
      book: { name: 'addressQx', params: options },
      saved: () => goBackByName('addressQx', options),
      refused: reason => showToast(reason, { icon: 'error' }),
    })
  }

  return {
    payees,
    problems,
    found,
    isAsking,
    lookUp,
    canSave: computed(() => payees.value.some(({ account }) => account)),
    save,
  }
}
