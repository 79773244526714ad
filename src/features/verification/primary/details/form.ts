import { computed, reactive, ref } from 'vue'
import { serverNow } from '@/api'
import { cleanEntry } from '@/lib/entries'
import { dayText } from '@/lib/times'
import { readBirthDate } from '../document-number'
import type { RealNameDraft } from '../draft'
import { passedCard } from '../recognised'
import { type DetailProblems, type Details, findProblems } from './details'
import { splitName } from './names'

const today = () => dayText(serverNow())

export function useDetailsForm(draft: RealNameDraft) {
  const card = passedCard()
  const details = reactive<Details>({
    middleName: '',
    ...splitName(card.name ?? ''),
    idNumber: cleanEntry(card.idNumber ?? '', 'reference'),
    birth: { year: '', month: '', day: '' },
    expiry: { year: '', month: '', day: '' },
    isLongTerm: false,
  })
  const isChecked = ref(false)
  const isNumberChecked = ref(false)
  const found = computed(() => findProblems(details, draft, today()))

  /** Until the first try to submit, only a finished document number is judged. */
  const problems = computed<DetailProblems>(() => {
    if (isChecked.value) return found.value
    return isNumberChecked.value && details.idNumber ? { idNumber: found.value.idNumber } : {}
  })

  /** A citizen's number holds the date of birth. */
  function checkNumber(): void {
    isNumberChecked.value = true
    const birth = draft.documentType === '0' && readBirthDate(details.idNumber)
    if (birth) details.birth = birth
  }
  if (details.idNumber) checkNumber()

  function isSound(): boolean {
    isChecked.value = true
    return Object.keys(found.value).length === 0
  }

  return { details, problems, checkNumber, isSound }
}
