import { computed, ref, shallowRef } from 'vue'
import { onPageShow } from '@/host/page'
import { type Applicant, latestApplicant } from '../../verification'

/** What the outside provider has approved. An approval stays for as long as the page does. */
export function useApprovals() {
  const person = shallowRef<Applicant>()
  const company = shallowRef<Applicant>()
  const isReady = ref(false)

  /** The record says whom it is about, whatever was asked for. */
  async function ask(level: 'kyc' | 'kyb'): Promise<void> {
    const applicant = await latestApplicant(level)
    if (applicant?.review?.reviewResult?.reviewAnswer !== 'GREEN') return
    if (applicant.type === 'individual') person.value = applicant
    if (applicant.type === 'company') company.value = applicant
  }

  onPageShow(async () => {
    await Promise.all([ask('kyc'), ask('kyb')])
    isReady.value = true
  })

  return {
    isReady,
    hasKyc: computed(() => person.value !== undefined),
    hasKyb: computed(() => company.value !== undefined),
    idType: computed(() => person.value?.info?.idDocs?.[0]?.idDocType),
    idNumber: computed(() => person.value?.info?.tin),
  }
}
