import { shallowRef } from 'vue'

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

/** One toast at a time: a later one takes the earlier one's place. */
export function showToast(text: string, options: { duration?: number; mask?: boolean; icon?: Toast['icon'] } = {}) {
  if (!text) return
  clearTimeout(ending)
  currentToast.value = { text, mask: options.mask, icon: options.icon }
  ending = setTimeout(() => (currentToast.value = undefined), options.duration ?? 2000)
}

export function hideToast(): void {
  clearTimeout(ending)
  currentToast.value = undefined
}

export function showLoading(title = ''): void {
  currentLoading.value = { title }
}

export function hideLoading(): void {
  currentLoading.value = undefined
}
