import { ref } from 'vue'
import { type UploadKind, uploadFile } from '@/api/upload'
import { type ChosenFile, chooseFiles } from '@/host/files'
import { phone } from '@/host/phone'
import { redraw } from '@/host/redraw'
import { t } from '@/i18n'
import { type Refusal, refusalText } from './refusal'

export interface PictureLimits {
  /** In bytes; a file of exactly that size passes. */
  largest?: number
  /** Endings of the names that the platform takes. */
  endings?: string[]
  /** Any photograph will do: it is drawn anew, smaller and in a format that the platform takes. */
  redrawn?: boolean
  /** A PDF will do as well, where there are files to choose from. */
  papers?: boolean
}

const isPaper = ({ type }: File) => type === 'application/pdf'

export function findPictureProblem(
  { name, size }: Pick<ChosenFile, 'name' | 'size'>,
  { largest = Infinity, endings }: PictureLimits,
): 'nc.invalidType' | 'nc.oversize' | undefined {
  const ending = name.split('.').at(-1)?.toLowerCase() ?? ''
  if (endings && !endings.includes(ending)) return 'nc.invalidType'
  return size > largest ? 'nc.oversize' : undefined
}

/**
 * Lets the user choose a picture, checks it and hands it to the platform, one at a time. One that other people will see
 * (`isShared`) doesn't tell where it was taken.
 */
export function usePictureUpload(limits: PictureLimits = {}, kind?: UploadKind, isShared = false) {
  const busy = ref(false)
  /** The picture on its way, as it lies on the phone. */
  const preview = ref('')
  const problem = ref('')

  const isRedrawn = (file: File) => (isShared || limits.redrawn) && !(limits.papers && isPaper(file))

  /** Gives the address under which the platform keeps the picture. */
  async function send({ path, file }: Pick<ChosenFile, 'path' | 'file'>): Promise<string | undefined> {
    problem.value = ''
    busy.value = true
    preview.value = path
    try {
      const sent = isRedrawn(file) ? await redraw(file).catch(() => undefined) : file
      if (sent) return await uploadFile(sent, { kind })
      problem.value = t('nc.unreadable')
      return undefined
    } catch (refusal) {
      problem.value = refusalText(refusal as Refusal, t('nc.fail'))
      return undefined
    } finally {
      busy.value = false
      preview.value = ''
    }
  }

  /** For pages that change the picture before they send it. */
  async function choose(): Promise<ChosenFile | undefined> {
    problem.value = ''
    const accept = limits.papers && !phone.isReal ? 'image/*,application/pdf' : undefined
    const [picture] = await chooseFiles({ accept })
    if (!picture || busy.value) return undefined
    const fault = isRedrawn(picture.file) ? undefined : findPictureProblem(picture, limits)
    if (!fault) return picture
    problem.value = t(fault, { size: Math.floor((limits.largest ?? 0) / 1024 ** 2) })
    return undefined
  }

  async function add(): Promise<string | undefined> {
    const picture = await choose()
    return picture && send(picture)
  }

  return { busy, preview, problem, choose, send, add }
}
