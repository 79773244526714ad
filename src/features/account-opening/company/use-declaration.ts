import { reactive, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { uploadFile } from '@/api/upload'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePlace } from '@/kit/place'
import { type Refusal, showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { today } from '../fields/common-fields'
import { drafts } from '../fields/draft'
import type { Field } from '../fields/field'
import { useFields } from '../fields/use-fields'
import { buildApplication, type Signer } from './application'
import { askStanding, goToStanding, hasArrived } from '../standing'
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

/** The company's application, from the declaration to the platform's answer. */
export function useDeclaration() {
  /** As they stood when the page opened: these are shown, signed for and sent. */
  const answers = steps.map(readForm)
  const signer = useFields(reactive({ printName: '', position: '', date: today() }), signerFields)
  const hasAgreed = ref(false)
  const signature = shallowRef<File>()
  /** What is wrong besides the signer's data. */
  const missing = ref<'agreement' | 'signature'>()
  /** For which accounts the user is being asked to confirm, joined by commas. */
  const assets = ref('')
  const { isOnTop } = usePlace()

  /** For whoever came here by a link: leads back to the first page that isn't filled in. */
  function isFilledIn(): boolean {
    const unfinished = steps.find((step, index) => !isComplete(step, answers[index]!))
    if (!unfinished) return true
    showToast(t('companyAccountOpen.unfinished', { page: t(unfinished.title) }))
    router.replace({ name: unfinished.page })
    return false
  }

  function isSigned(): boolean {
    missing.value = !hasAgreed.value ? 'agreement' : !signature.value ? 'signature' : undefined
    return !missing.value && signer.isSound()
  }

  /** Asks the platform first: what was paid counts, and an application may have arrived in spite of a lost answer. */
  const asking = useSubmit(askStanding)
  async function findAssets(): Promise<boolean> {
    const standing = await asking.run()
    if (!standing || !isOnTop()) return false
    if (!awaitsForm(standing)) goToStanding(standing, 1)
    assets.value = standing.application.asset ?? ''
    return awaitsForm(standing)
  }

  /** Where the platform keeps the drawing on screen, and no earlier one. */
  let kept: { drawing: File; address: string } | undefined
  async function keepSignature(drawing: File): Promise<string | undefined> {
    if (kept?.drawing === drawing) return kept.address
    try {
      kept = { drawing, address: await uploadFile(drawing, { kind: 'uploadFile' }) }
      return kept.address
    } catch (refusal) {
      showRefusal(refusal as Refusal, t('companyAccountOpen.submit.uploadFailed'))
      return undefined
    }
  }

  const sending = useSubmit(async (assetTypeId: string, drawing: File, signedBy: Signer) => {
    const address = await keepSignature(drawing)
    if (!address) return false
    const application = buildApplication(assetTypeId, answers, address, signedBy)
    const reply = await $api.applyOpenApplicationCompany({ ...application })
    return hasArrived(reply, standing => !awaitsForm(standing))
  })
  async function send(): Promise<void> {
    if (!signature.value || !(await sending.run(assets.value, signature.value, { ...signer.form }))) return
    drafts.remove(...steps.map(({ draft }) => draft))
    if (!isOnTop()) return
    showToast(t('companyAccountOpen.submit.submitSuccess'), { icon: 'success' })
    router.replace({ name: 'companyAccountOpen6' })
  }

  return {
    answers,
    signer,
    hasAgreed,
    signature,
    missing,
    assets,
    isFilledIn,
    isSigned,
    findAssets,
    send,
    asking: asking.busy,
    sending: sending.busy,
  }
}
