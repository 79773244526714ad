/*
 * Holds the photographs that a document needs and runs their upload. The slots start with the
 * addresses stored in the draft, so a return to the step finds what was uploaded before. One
 * uploader serves both sides: its busy flag, preview and problem belong to no slot, which is why
 * the side being taken is remembered beside them.
 */
import { reactive, ref } from 'vue'
import { showToast } from '@/host/toast'
import { t, type TextKey } from '@/i18n'
import { usePictureUpload } from '@/kit/picture-upload'
import { useReturn } from '@/kit/place'
import { documentKinds } from '../documents'
import type { RealNameDraft } from '../draft'

export interface Photo {
  side: 'front' | 'back'
  /** Names the side. */
  label: TextKey
  /** Where the platform keeps it; empty until it is there. */
  address: string
  problem: string
}

const limits = { largest: 4_194_304, endings: ['png', 'jpg', 'jpeg'] }

function photosFor({ documentType, documentFrontUrl = '', documentBackUrl = '' }: RealNameDraft): Photo[] {
  const { front, back } = documentKinds[documentType]
  const photos: Photo[] = [{ side: 'front', label: front, address: documentFrontUrl, problem: '' }]
  // A stored "0" never turns up as an address here, since a one-sided document gets no back slot.
  if (back) photos.push({ side: 'back', label: back, address: documentBackUrl, problem: '' })
  return photos
}

/** The photographs of the sides that a document needs. */
export function useDocumentPhotos(draft: RealNameDraft) {
  const { busy, preview, problem, add } = usePictureUpload(limits)
  const photos = reactive(photosFor(draft))
  const taking = ref<Photo['side']>()
  const isBack = useReturn()
  let isTold = false

  function tellWhichPage(): void {
    if (draft.documentType === '1' && !isTold) showToast(t('realName.passportTip'), { duration: 3000 })
    isTold = true
  }

  async function take(photo: Photo): Promise<void> {
    // A second upload would move `taking` to the other side while the first is still running, and
    // its preview would appear there.
    if (busy.value) return
    tellWhichPage()
    taking.value = photo.side
    const address = await add()
    // Copied to the slot because the uploader's own problem is shared by both sides. Without an
    // address the slot keeps the one it had, so a failed retake loses nothing.
    photo.problem = problem.value
    if (!address) return
    photo.address = address
    // Who has left the page has left the photograph too.
    if (await isBack()) showToast(t('realName.uploadSuccess'))
  }

  const previewOf = ({ side }: Photo) => (side === taking.value ? preview.value : '')
  return { photos, busy, take, previewOf }
}
