import { reactive, ref, shallowRef } from 'vue'
import { $api, type ApiResponse, type Gives } from '@/api'
import { uploadFile } from '@/api/upload'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { type Refusal, refusalText } from '@/kit/refusal'
import { useRequest } from '@/kit/request'
import { useOptions } from '@/router/options'
import { router } from '@/router/router'
import { today } from '../fields/common-fields'
import type { Field } from '../fields/field'
import { useFields } from '../fields/use-fields'
import { buildApplication, type Signer } from './application'
import { nothingSent, type Occasion, useSending } from '../sending'
import { askStanding, goToStanding, hasApplied } from '../standing'
import { awaitsForm } from './progress'
import { isComplete, readForm, steps } from './steps'

/** Names are signed in any script. */
const anything = () => undefined
const signerFields: Field<Signer>[] = [
  {
    name: 'printName',
    label: 'companyAccountOpen.submit.printName',
    missing: 'companyAccountOpen.submit.printNameRequired',
    check: anything,
  },
  {
    name: 'position',
    label: 'companyAccountOpen.submit.position',
    missing: 'companyAccountOpen.submit.positionRequired',
    check: anything,
  },
  { name: 'date', label: 'companyAccountOpen.submit.date', kind: 'day' },
]

/**
 * The company's application, from the declaration to the platform's answer. `ask` has the user confirm for which accounts
 * it is, joined by commas.
 */
export function useDeclaration(ask: (assets: string) => unknown) {
  const { symbol } = useOptions<'companySubmit'>()
  /** As they stood when the page opened: these are shown, signed for and sent. */
  const answers = steps.map(readForm)
  const signer = useFields(reactive({ printName: '', position: '', date: today() }), signerFields)
  const hasAgreed = ref(false)
  const signature = shallowRef<File>()
  /** What is wrong besides the signer's data. */
  const missing = ref<'agreement' | 'signature'>()

  /** For whoever came here by a link: leads back to the first page that isn't filled in. */
  function isFilledIn(): boolean {
    const unfinished = steps.find((step, index) => !isComplete(step, answers[index]!))
    if (!unfinished) return true
    showToast(t('companyAccountOpen.unfinished', { page: t(unfinished.title) }))
    router.replace({ name: unfinished.page, params: { symbol } })
    return false
  }

  function isSigned(): boolean {
    missing.value = !hasAgreed.value ? 'agreement' : !signature.value ? 'signature' : undefined
    return !missing.value && signer.isSound()
  }

  /** What was paid counts, and an application may have arrived in spite of a lost answer. */
  const asking = useRequest(() => askStanding(), {
    done(standing) {
      if (awaitsForm(standing)) ask(symbol || standing.application.asset || '')
      else goToStanding(standing)
    },
    unknown: () => showToast(t('accountOpening.unreachable')),
  })

  /** Where the platform keeps the drawing on screen, and no earlier one. */
  let kept: { drawing: File; address: string } | undefined
  async function keepSignature(drawing: File): Promise<string> {
    if (kept?.drawing !== drawing) kept = { drawing, address: await uploadFile(drawing, { kind: 'uploadFile' }) }
    return kept.address
  }

  type Reply = Promise<ApiResponse<Gives<'applyOpenApplicationCompany'>> | undefined>
  async function apply({ options }: Occasion, assetTypeId: string, drawing: File, signedBy: Signer): Reply {
    try {
      const application = buildApplication(assetTypeId, answers, await keepSignature(drawing), signedBy)
      return await $api.applyOpenApplicationCompany({ ...application }, options)
    } catch (refusal) {
      return nothingSent(refusalText(refusal as Refusal, t('companyAccountOpen.submit.uploadFailed')))
    }
  }
  const sending = useSending(apply, {
    draftNames: steps.map(({ draft }) => draft),
    isThere: hasApplied,
    becomes: ({ applicationId }) => ({ status: 6, ...(applicationId && { applicationId }) }),
    done() {
      showToast(t('companyAccountOpen.submit.submitSuccess'), { icon: 'success' })
      router.replace({ name: 'companyAccountOpen6' })
    },
  })
  /** For exactly the accounts that the user has confirmed. */
  const send = (assets: string) => signature.value && sending.run(assets, signature.value, { ...signer.form })

  return {
    answers,
    signer,
    hasAgreed,
    signature,
    missing,
    isFilledIn,
    isSigned,
    findAssets: asking.run,
    send,
    asking: asking.busy,
    sending: sending.busy,
  }
}
