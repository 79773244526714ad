import { shallowRef } from 'vue'
import { patience } from './http'

export interface Toast {
  text: string
  /** The screen takes no touches while it shows. */
  mask?: boolean
  icon?: 'success' | 'error' | 'warning' | 'loading'
}

/** What the screen shows over all pages; drawn by the app's root. */
export const currentToast = shallowRef<Toast>()
export const currentLoading = shallowRef<{ title: string }>()

let ending: ReturnType<typeof setTimeout> | undefined

/** How long it takes to read a text at leisure, in milliseconds. A Chinese character says as much as three letters. */
export function readingTime(text: string): number {
  const characters = text.match(/\p{Script=Han}/gu)?.length ?? 0
  return Math.max(2000, 1000 + 60 * (text.length + 2 * characters))
}

interface ToastOptions {
  /** The least that it stands; a text that takes longer to read stands longer. */
  duration?: number
  mask?: boolean
  icon?: Toast['icon']
}

/** One toast at a time: a later one takes the earlier one's place. */
export function showToast(text: string, { duration = 0, mask, icon }: ToastOptions = {}) {
  if (!text) return
  clearTimeout(ending)
  currentToast.value = { text, mask, icon }
  ending = setTimeout(() => (currentToast.value = undefined), Math.max(duration, readingTime(text)))
}

export function hideToast(): void {
  clearTimeout(ending)
  currentToast.value = undefined
}

let endingLoad: ReturnType<typeof setTimeout> | undefined

/** Nobody is kept from the screen for longer than this, whatever happens. */
export function showLoading(title = ''): void {
  clearTimeout(endingLoad)
  currentLoading.value = { title }
  endingLoad = setTimeout(hideLoading, patience)
}

export function hideLoading(): void {
  currentLoading.value = undefined
}
