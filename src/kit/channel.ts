import { $api } from '@/api'
import { readClipboard } from '@/host/clipboard'
import { phone } from '@/host/phone'
import { storage } from '@/host/storage'

const key = 'ZELVO_CHANNEL_ID'

const isStandalone = () => matchMedia('(display-mode: standalone)').matches

/** A link can leave the code of its campaign in the clipboard: six letters or digits and nothing else. */
export async function getChannelIdFromClipboard(): Promise<void> {
  if (!phone.isApp) return
  const text = await readClipboard()
  if (text && /^[a-z\d]{6}$/i.test(text)) storage.set(key, text)
}

/** Finds out, once for this phone, which link or campaign brought the user; the registration passes it on. */
export async function getChannelId(): Promise<void> {
  const isInstalled = phone.isApp || isStandalone() || storage.get('source') === 'msite'
  if (!isInstalled || storage.get(key)) return
  const reply = await $api.getLinkCode()
  if (reply?.code === 200 && reply.result) storage.set(key, reply.result)
  else await getChannelIdFromClipboard()
}
