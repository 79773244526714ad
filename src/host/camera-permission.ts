import { phone } from './phone'
import { askPerson } from './questions'
import { note, play } from './stand-in'

/** One that is blocked can be given only in the phone's settings. */
export type CameraPermission = 'granted' | 'refused' | 'blocked'

/** What the person in front of the screen last answered in a phone's place. */
let answered: CameraPermission = 'refused'

async function askInPlay(): Promise<CameraPermission> {
  if (answered === 'refused') answered = (await askPerson('camera', undefined)) ?? 'refused'
  return answered
}

async function askPhone(question: 'checkPermissions' | 'requestPermissions'): Promise<CameraPermission> {
  const { Camera } = await import('@capacitor/camera')
  const { camera } = await Camera[question]({ permissions: ['camera'] })
  if (camera === 'granted' || camera === 'limited') return 'granted'
  return camera === 'denied' ? 'blocked' : 'refused'
}

export const checkAndroidCameraPermission = () =>
  phone.isReal ? askPhone('checkPermissions') : play('checkCamera', undefined, () => answered)

export const requestAndroidPermissions = () =>
  phone.isReal ? askPhone('requestPermissions') : play('requestCamera', undefined, askInPlay)

/** The phone's own page of settings for this app. */
export async function openAppPermissionSettings(): Promise<void> {
  if (!phone.isReal) return note('openAppSettings')
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings')
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}
