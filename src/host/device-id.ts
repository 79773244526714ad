import { phone } from './phone'
import { play } from './stand-in'
import { storage } from './storage'

async function systemId(): Promise<string> {
  if (!phone.isReal) return play('deviceId', undefined, () => '')
  const { Device } = await import('@capacitor/device')
  return (await Device.getId()).identifier
}

const newId = () => `${Date.now()}${Math.floor(Math.random() * 100_000_000)}`

/** Tells this installation from all others; it stays until the app is removed. */
export async function getPersistentDeviceId(): Promise<string> {
  const known = storage.get<string>('deviceId')
  if (known) return known
  const id = (await systemId().catch(() => '')) || newId()
  storage.set('deviceId', id)
  return id
}
