import { ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { formFor } from '@/features/account-opening'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { useBank } from '@/store/bank'
import { isOne } from '@/store/records'
import { useSession } from '@/store/session'
import { type Applicant, openingStep, type OpeningStep, statusToTell } from './application'

/** Asks for everything anew, for who has paid must not be asked for the fee again. Nothing while any of it is unknown. */
async function findApplicant(): Promise<Applicant | undefined> {
  const [bank, session] = [useBank(), useSession()]
  const [isOpened, verification, fee] = await Promise.all([
    bank.checkOpened(),
    session.getUserAuthInfo(),
    $api.checkApplicationCommission(),
  ])
  if (fee && fee.code !== 200) showRefusal(fee)
  if (isOpened === undefined || !bank.application || !verification || fee?.code !== 200) return undefined
  return {
    isOpened,
    application: bank.application,
    isVerified: isOne(verification.kyc),
    hasPaidFee: Boolean(Number(fee.result)),
  }
}

/** Leads to a new bank account, past whatever is still missing for it. */
export function useOpening() {
  const bank = useBank()
  /** The question on screen. */
  const question = shallowRef<Extract<OpeningStep, 'personUnfinished' | 'companyUnfinished' | 'verify' | 'choose'>>()
  const isCompany = ref(false)

  const { run: open, busy } = useSubmit(async () => {
    if (!useSession().isLogin) return router.push({ name: 'login' })
    const applicant = await findApplicant()
    if (!applicant) return
    const step = openingStep(applicant)
    if (step === 'isOpen') showToast(t('ct.openBankAccountSuccess'))
    else if (step === 'told') router.push({ name: 'openAccountSuccess', params: statusToTell(applicant.application) })
    else if (step === 'details') router.push(formFor(applicant.application))
    else question.value = step
  })

  function choose(): void {
    const accountType = isCompany.value ? 1 : 0
    router.push({
      name: 'checkCurrency',
      params: { targetPage: 'accountOpenAgreement', isMultiple: true, accountType },
    })
  }

  const resume = () =>
    question.value === 'companyUnfinished'
      ? router.push({ name: 'companyAccountOpen6', params: { applicationId: bank.application?.applicationId } })
      : router.push({ name: 'information3' })

  return { question, isCompany, open, busy, choose, resume }
}

export type Opening = ReturnType<typeof useOpening>
