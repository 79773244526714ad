import type { Component } from 'vue'
import IconAndroid from '~icons/ph/android-logo'
import IconApple from '~icons/ph/apple-logo'
import { downloads, globalData } from '@/config'
import { openOutside } from '@/host/outside'
import { phone } from '@/host/phone'
import type { TextKey } from '@/i18n'
import { router } from '@/router/router'

/** A fresh address each time, so that nobody gets an old copy. */
export function withStamp(address: string): string {
  const stamp = `${Date.now()}${Math.floor(Math.random() * 1000)}`
  return `${address}${address.includes('?') ? '&' : '?'}t=${stamp}`
}

/** The page that iPhones install the web app from, beside the one that is open. */
export const mobileSiteAddress = () =>
  `${phone.isReal ? `${globalData.url}/` : location.href.replace(/[?#].*/, '')}#/pagesA/project/download/mzhan`

export interface Download {
  /** What the code picture holds. */
  address: string
  label: TextKey
  place: TextKey | ''
  action: TextKey
  detail: TextKey
  description: TextKey
  icon: Component
  platform: 'ios' | 'android'
  open: () => unknown
}

const isIPhone = () => (phone.isApp ? phone.platform === 'ios' : /iPhone|iPad/.test(navigator.userAgent))

/** The first of the ways that fits the phone in hand. */
export const firstChoice = (list: Download[]) =>
  list.find(({ platform }) => platform === (isIPhone() ? 'ios' : 'android'))

/** The ways to get the app, as keys of their texts: four where the platform has them all. */
export const listDownloads = (): Download[] => ways().filter(({ address }) => address)

const ways = (): Download[] => [
  {
    address: downloads.appStore,
    label: 'download.ios.store.label',
    place: 'download.ios.qr',
    action: 'download.ios.apk.button',
    detail: 'download.ios.store.label',
    description: 'download.ios.desc',
    icon: IconApple,
    platform: 'ios',
    open: () => openOutside(downloads.appStore),
  },
  {
    address: downloads.iosProfile && mobileSiteAddress(),
    label: 'download.testflight.qr.label1',
    place: 'download.testflight.qr.label2',
    action: 'download.testflight.button.line1',
    detail: 'download.testflight.button.line2',
    description: 'download.testflight.desc',
    icon: IconApple,
    platform: 'ios',
    open: () => router.push({ name: 'mzhan' }),
  },
  {
    address: downloads.googlePlay,
    label: 'download.googleplay.qr.label1',
    place: 'download.googleplay.qr.label2',
    action: 'download.googleplay.button.line1',
    detail: 'download.googleplay.button.line2',
    description: 'download.googleplay.desc',
    icon: IconAndroid,
    platform: 'android',
    open: () => openOutside(downloads.googlePlay),
  },
  {
    address: downloads.androidPackage,
    label: 'download.android.qr',
    place: '',
    action: 'download.android.apk.button',
    detail: 'download.android.app',
    description: 'download.android.desc',
    icon: IconAndroid,
    platform: 'android',
    open: () => openOutside(withStamp(downloads.androidPackage)),
  },
]
