import { computed, reactive, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { drafts, useDraft } from '../fields/draft'
import type { RequiredDocument } from '../records'
import { hasArrived } from '../standing'
import { documentsToSend, provesAddress } from './wanted'

type Files = Record<string, string[]>

const draftNames = { funds: 'bankStatementDoc', address: 'addressProofDoc' }

/** What the bank still wants, and the files for it, by the document's id. Each page keeps its own until all are sent. */
export function useWanted(page: keyof typeof draftNames) {
  const wanted = shallowRef<RequiredDocument[]>()
  const hasFailed = ref(false)
  const files = reactive<Files>({})
  useDraft(draftNames[page], files)
  const uploads = reactive<Record<string, boolean>>({})
  const latest = useLatest()

  async function load(): Promise<void> {
    hasFailed.value = false
    const reply = await latest($api.getOpenApplicationInfo())
    if (!reply) return
    const { answer } = reply
    hasFailed.value = answer?.code !== 200
    if (answer?.code !== 200) return showRefusal(answer ?? {}, t('fiatBankNew.getDocListFailed'))
    const mine = answer.result.filter(document => provesAddress(document) === (page === 'address'))
    for (const { documentId, documentFile } of mine) files[documentId] ??= documentFile ? [documentFile] : []
    wanted.value = answer.result
  }
  void load()

  /** Sends the files of both pages; true when the bank has them. */
  const sending = useSubmit(async () => {
    const all = { ...drafts.read<Files>(draftNames.funds), ...drafts.read<Files>(draftNames.address) } as Files
    const documents = documentsToSend(wanted.value ?? [], all)
    const reply = await $api.applyOpenApplicationFile({ documents }, { isQuiet: true })
    if (!(await hasArrived(reply, ({ application }) => application.status !== 3))) return false
    drafts.remove(...Object.values(draftNames))
    return true
  })

  return {
    wanted,
    hasFailed,
    load,
    files,
    uploads,
    isUploading: computed(() => Object.values(uploads).some(Boolean)),
    hasFiles: ({ documentId }: RequiredDocument) => Boolean(files[documentId]?.length),
    sending,
  }
}
