import { computed, reactive, watch } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { drafts, useDraft } from '../fields/draft'
import type { RequiredDocument } from '../records'
import { type Occasion, useSending } from '../sending'
import { documentsToSend, provesAddress } from './wanted'

type Files = Record<string, string[]>

const draftNames = { funds: 'bankStatementDoc', address: 'addressProofDoc' }

function sendFiles({ options }: Occasion, wanted: RequiredDocument[]) {
  const all = { ...drafts.read<Files>(draftNames.funds), ...drafts.read<Files>(draftNames.address) } as Files
  return $api.applyOpenApplicationFile({ documents: documentsToSend(wanted, all) }, options)
}

/** Hands in the files of both pages, and so begins the review, also without any where nothing more is demanded. */
export const useDocumentSending = (done: () => unknown) =>
  useSending(sendFiles, {
    draftNames: Object.values(draftNames),
    isThere: ({ application: { status } }) => status !== 0 && status !== 3,
    becomes: () => ({ status: 1 }),
    done: () => done(),
  })

export const useWantedList = () => useLoaded(() => $api.getOpenApplicationInfo({}, { isQuiet: true }))

/** What the bank still wants, and the files for it, by the document's id. Each page keeps its own until all are sent. */
export function useWanted(page: keyof typeof draftNames) {
  const list = useWantedList()
  const files = reactive<Files>({})
  useDraft(draftNames[page], files)
  const uploads = reactive<Record<string, boolean>>({})

  watch(
    list.answer,
    wanted => {
      const mine = wanted?.filter(document => provesAddress(document) === (page === 'address')) ?? []
      for (const { documentId, documentFile } of mine) files[documentId] ??= documentFile ? [documentFile] : []
    },
    { flush: 'sync' },
  )

  return {
    list,
    wanted: list.answer,
    files,
    uploads,
    isUploading: computed(() => Object.values(uploads).some(Boolean)),
    hasFiles: ({ documentId }: RequiredDocument) => Boolean(files[documentId]?.length),
  }
}
