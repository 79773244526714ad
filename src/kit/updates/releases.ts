import { $api } from '@/api'
import { getAppVersion } from '@/host/app-version'
import { phone } from '@/host/phone'
import { compareVersions } from '@/lib/versions'
import type { AppReleaseInfo } from './records'

/** The newer of two release lines, if either is newer than the running version. */
export function chooseRelease(running: string, first: AppReleaseInfo, second: AppReleaseInfo) {
  const isNewer = ({ maxVersion }: AppReleaseInfo) => compareVersions(maxVersion, running) === 1
  if (isNewer(second) && compareVersions(second.maxVersion, first.maxVersion) !== -1) return second
  return isNewer(first) ? first : undefined
}

/** The platform names one version for the iPhone that has a release line of its own while it runs. */
async function iosLine(running: string): Promise<number> {
  const reply = await $api.iosVersion({ key: 'ios_apple_pay_version' })
  const reviewed = reply?.code === 200 ? reply.result?.value : ''
  return reviewed && reviewed !== running ? 4 : 16
}

export interface ReleaseCheck {
  running: string
  /** Absent when the running version is the newest. */
  newer?: AppReleaseInfo
}

/** Asks the platform for newer releases. Nothing when it did not say. */
export async function askReleases(): Promise<ReleaseCheck | undefined> {
  const { appVersion: running } = await getAppVersion()
  const ids = phone.platform === 'ios' ? [await iosLine(running), 2] : [17, 1]
  const [first, second] = await Promise.all(ids.map(id => $api.getAppReleaseInfo({ id })))
  if (first?.code !== 200 || second?.code !== 200 || !first.result || !second.result) return undefined
  return { running, newer: chooseRelease(running, first.result, second.result) }
}

/** For offers that nobody asked for: a browser gets none. */
export const checkReleases = async () => (phone.isApp ? askReleases() : undefined)
