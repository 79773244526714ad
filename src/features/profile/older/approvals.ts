import { computed, ref, shallowRef } from 'vue'
import { onPageShow } from '@/host/page'
import { type TextKey, t } from '@/i18n'
import { onNetworkBack } from '@/kit/catch-up'
import { type Applicant, latestApplicant } from '../../verification'

/** The provider's names of documents. */
const documentNames: Record<string, TextKey | undefined> = {
  PASSPORT: 'profile.passport',
  ID_CARD: 'profile.idCard',
  DRIVERS: 'profile.driversLicence',
  RESIDENCE_PERMIT: 'profile.residencePermit',
}

/** What the outside provider has approved. An approval stays for as long as the page does. */
export function useApprovals() {
  const person = shallowRef<Applicant>()
  const company = shallowRef<Applicant>()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')

  /** The record says whom it is about, whatever was asked for. Tells whether there was an answer. */
  async function ask(level: 'kyc' | 'kyb'): Promise<boolean> {
    const applicant = await latestApplicant(level)
    const isApproved = applicant?.review?.reviewResult?.reviewAnswer === 'GREEN'
    if (isApproved && applicant.type === 'individual') person.value = applicant
    if (isApproved && applicant.type === 'company') company.value = applicant
    return applicant !== undefined
  }

  async function load(): Promise<void> {
    const answers = await Promise.all([ask('kyc'), ask('kyb')])
    if (answers.every(Boolean)) state.value = 'ready'
    else if (state.value === 'loading') state.value = 'failed'
  }
  onPageShow(load)
  onNetworkBack(load)

  return {
    state,
    hasKyc: computed(() => person.value !== undefined),
    hasKyb: computed(() => company.value !== undefined),
    idType: computed(() => {
      const kind = person.value?.info?.idDocs?.[0]?.idDocType
      const name = documentNames[kind ?? '']
      return name ? t(name) : kind
    }),
    idNumber: computed(() => person.value?.info?.tin),
  }
}
