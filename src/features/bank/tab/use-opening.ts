/*
 * Takes a user from the tab towards a new bank account. `open` sends a guest to the login;
 * otherwise it fetches the applicant's standing and lets `openingStep` pick a toast, a page or a
 * question. The tab answers the question through `choose` or `resume`, which lead to the matching
 * form.
 */
import { ref, shallowRef } from 'vue'
import type { ApiResponse } from '@/api'
import { askStanding, openForm } from '@/features/account-opening'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useRequest } from '@/kit/request'
import { router } from '@/router/router'
import { useBank } from '@/store/bank'
import { type BankApplicationStatus } from '@/store/records'
import { useSession } from '@/store/session'
import { type Applicant, openingStep, type OpeningStep, statusToTell, unfinishedPart } from './application'

type Question = Extract<OpeningStep, 'personUnfinished' | 'companyUnfinished' | 'verify' | 'choose'>

/** Asks for everything anew, for who has paid must not be asked for the fee again. */
async function findApplicant(): Promise<ApiResponse<Applicant> | undefined> {
  // Neither request needs the other's answer, so both run at once.
  const [standing, verification] = await Promise.all([askStanding(), useSession().getUserAuthInfo()])
  // A failed reply is passed on unchanged; the cast is sound for the types because no result is
  // read from it.
  if (standing?.code !== 200) return standing as ApiResponse<never> | undefined
  // Without a verification reply there is no applicant at all, rather than one wrongly taken for
  // unverified.
  return verification && { ...standing, result: { ...standing.result, isVerified: Boolean(verification.kyc) } }
}

/** Leads to a new bank account, past whatever is still missing for it. */
export function useOpening() {
  /** The question on screen. */
  const question = shallowRef<Question>()
  const isCompany = ref(false)
  function ask(wanted: Question): void {
    // Clears an earlier choice, which `choose` would otherwise send on as account type 1.
    isCompany.value = false
    question.value = wanted
  }

  let hasTold = false
  onPageShow(() => (hasTold = false))
  /** How an application stands, or what it waits for, the user hears once for each time that the tab is shown. */
  function tell(application: BankApplicationStatus): void {
    const [told, unfinished] = [statusToTell(application), unfinishedPart(application)]
    // With nothing to tell, the flag stays down, so a later call in the same showing can still
    // speak.
    if (hasTold || !(told || unfinished)) return
    hasTold = true
    if (told) router.push({ name: 'openAccountSuccess', params: told })
    else if (unfinished) ask(unfinished)
  }

  const finding = useRequest(findApplicant, {
    done(applicant) {
      // "told" goes through `tell` and obeys its once-per-showing flag; an unfinished part goes
      // straight to `ask` and can be asked again.
      const step = openingStep(applicant)
      if (step === 'isOpen') showToast(t('ct.openBankAccountSuccess'))
      else if (step === 'told') tell(applicant.application)
      else if (step === 'details') openForm(applicant.application, { keepsPage: true })
      else ask(step)
    },
    unknown: () => showToast(t('ct.networkPoor')),
  })
  const open = () => (useSession().isLogin ? void finding.run() : void router.push({ name: 'login' }))

  function choose(): void {
    const accountType = isCompany.value ? 1 : 0
    router.push({
      name: 'checkCurrency',
      params: { targetPage: 'accountOpenAgreement', isMultiple: true, accountType },
    })
  }

  // Any question but "companyUnfinished" leads to the personal form.
  const resume = () =>
    question.value === 'companyUnfinished'
      ? router.push({ name: 'companyAccountOpen6', params: { applicationId: useBank().application?.applicationId } })
      : router.push({ name: 'information3' })

  return { question, isCompany, open, busy: finding.busy, tell, choose, resume }
}

export type Opening = ReturnType<typeof useOpening>
