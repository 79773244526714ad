/*
 * Gets a device token for push messages and keeps it in storage under `deviceToken`. A real phone
 * delivers it through a listener, while a played one gets a made-up token.
 */
import { hasPush } from '@/config'
import { phone } from './phone'
import { play } from './stand-in'
import { storage } from './storage'

const channel = {
  id: '1',
  name: 'Zelvora',
  description: 'Zelvora notifications',
  lights: true,
  vibration: true,
  importance: 3,
  visibility: 0,
} as const

let isRegistered = false

/**
 * The listeners come before `register()`, because the token arrives as an event and not as its
 * result. A refused permission stores nothing and throws nothing, so `startPush` doesn't ask
 * again.
 */
async function register(): Promise<void> {
  const { PushNotifications } = await import('@capacitor/push-notifications')
  await PushNotifications.addListener('registration', ({ value }) => storage.set('deviceToken', value))
  await PushNotifications.addListener('registrationError', ({ error }) => console.warn('no push messages', error))
  if (phone.platform === 'android') await PushNotifications.createChannel(channel)
  if ((await PushNotifications.requestPermissions()).receive === 'granted') await PushNotifications.register()
}

/** Registers the phone for push messages, once however often it is called. A tapped message brings the app to the front. */
export async function startPush(): Promise<void> {
  if (isRegistered || !phone.isApp) return
  // Set before the first await, so that a call in the meantime returns at once; a failure takes it
  // back.
  isRegistered = true
  try {
    if (!phone.isReal) storage.set('deviceToken', await play('startPush', channel, () => 'stand-in-device-token'))
    else if (hasPush) await register()
  } catch (error) {
    isRegistered = false
    console.warn('no push messages', error)
  }
}
