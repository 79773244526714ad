import { reactive, readonly } from 'vue'
import { downloadFile } from '@/host/download'
import { installPackage, matchesDigest, restartApp } from '@/host/installer'
import { openOutside } from '@/host/outside'
import { phone } from '@/host/phone'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { sleep } from '@/lib/timing'
import { isPlatforms } from '../web-pages'
import type { AppReleaseInfo } from './records'
import { checkReleases } from './releases'

const state = reactive({
  isOpen: false,
  release: undefined as AppReleaseInfo | undefined,
  phase: '' as '' | 'downloading' | 'installing',
  percent: 0,
})

/** The release that the user is offered, and how far it has come. */
export const update = readonly(state)

/** Opens the popup that carries a release out. */
export function offerUpdate(release = state.release): void {
  if (state.phase || !release) return
  state.release = release
  state.isOpen = true
}

/** The version that the user has put off, until the app starts anew. */
let putOff: string | undefined

export function closeUpdate(): void {
  if (state.phase) return
  state.isOpen = false
  putOff = state.release?.maxVersion
}

/**
 * Looks for a newer release and offers it; one that can't be put off, each time, until the platform takes it back. A
 * browser has the newest one with each page that it loads.
 */
export async function checkUpdate(): Promise<void> {
  if (!phone.isApp) return
  const found = await checkReleases()
  if (!found || state.phase) return
  const { newer } = found
  if (!newer) state.isOpen = false
  else if (state.isOpen || newer.forceUpdate || newer.maxVersion !== putOff) offerUpdate(newer)
}

/** A stamp keeps caches from answering with an older package. */
export function stamped(address: string): string {
  const stamp = `${Date.now()}${Math.floor(Math.random() * 1000)}`
  return `${address}${address.includes('?') ? '&' : '?'}v=${stamp}`
}

/** A browser installs nothing, and a machine of one's own serves its packages without https. */
function isSafe(address: string): boolean {
  const { protocol, hostname } = new URL(address)
  const ownHosts = [location.hostname, 'localhost', '127.0.0.1']
  return protocol === 'https:' || (!phone.isReal && ownHosts.includes(hostname))
}

async function fetchPackage({ downloadUrl, sha256 }: AppReleaseInfo): Promise<Blob> {
  const url = stamped(downloadUrl)
  if (!isSafe(url)) throw new Error('The address is not safe')
  if (!sha256 && !isPlatforms(url)) throw new Error('Nobody vouches for the package')
  const onProgress = (percent: number) => (state.percent = percent)
  const reply = await downloadFile({ url, onProgress, timeout: 600_000 })
  if (reply.outcome !== 'reply') throw new Error(reply.outcome)
  if (reply.status !== 200) throw new Error(`Status ${reply.status}`)
  if (sha256 && !(await matchesDigest(reply.content, sha256))) throw new Error('The package is not the released one')
  return reply.content
}

async function install(release: AppReleaseInfo): Promise<void> {
  Object.assign(state, { phase: 'downloading', percent: 0 })
  try {
    const content = await fetchPackage(release)
    Object.assign(state, { phase: 'installing', percent: 100 })
    await installPackage(content)
    await sleep(400)
    restartApp()
  } catch (error) {
    console.error('the update failed', error)
    showToast(t('nt.updateFailed'))
  } finally {
    Object.assign(state, { phase: '', percent: 0 })
  }
}

let isLeaving = false

/** Hands the address to the system: an installer leaves the popup open, a store's page closes it. */
async function open(address: string): Promise<void> {
  if (isLeaving) return
  isLeaving = true
  const isOpened = await openOutside(stamped(address))
  isLeaving = false
  if (!isOpened) showToast(t('nt.updateFailed'))
  else if (!address.includes('.apk')) state.isOpen = false
}

/** What the popup's button does: one update at a time. */
export async function runUpdate(): Promise<void> {
  const { release, phase } = state
  if (!release || phase) return
  const { downloadUrl = '' } = release
  await (downloadUrl.includes('.wgt') ? install(release) : open(downloadUrl))
}
