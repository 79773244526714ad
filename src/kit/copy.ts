import { copyText as writeToClipboard } from '@/host/clipboard'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'

/** Copies what the user tapped and says so, unless the page has its own way to say it. */
export async function copyText(text: string | number | null | undefined, copied?: () => void): Promise<void> {
  if (!text) return
  if (!(await writeToClipboard(String(text)))) return
  if (copied) copied()
  else showToast(t('title.copy'))
}
