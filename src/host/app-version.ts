import { appVersion } from '@/config'
import { phone } from './phone'

/** The version of the app that runs; it may be newer than the one that the store installed. */
export async function getAppVersion(): Promise<{ appVersion: string; appVersionCode: number }> {
  if (!phone.isReal) return { appVersion, appVersionCode: 0 }
  const { App } = await import('@capacitor/app')
  const { build } = await App.getInfo().catch(() => ({ build: '0' }))
  return { appVersion, appVersionCode: Number(build) || 0 }
}
