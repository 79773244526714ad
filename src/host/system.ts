import { appVersion } from '@/config'
import { phone } from './phone'

export type ColourScheme = 'light' | 'dark'

const darkScheme = matchMedia('(prefers-color-scheme: dark)')

/** The phone's language the way phones name it: zh-Hans, zh-Hant, or the bare language. */
function systemLanguage(): string {
  const tag = navigator.language
  if (!/^zh/i.test(tag)) return tag.split('-')[0] ?? 'en'
  return /hant|tw|hk|mo/i.test(tag) ? 'zh-Hant' : 'zh-Hans'
}

function modelName(): string {
  return /\(([^;)]+)/.exec(navigator.userAgent)?.[1] ?? 'Browser'
}

export const system = {
  platform: phone.platform,
  model: modelName(),
  appVersion,
  language: systemLanguage,
  theme: (): ColourScheme => (darkScheme.matches ? 'dark' : 'light'),
  onThemeChange(listener: (theme: ColourScheme) => void): () => void {
    const change = () => listener(system.theme())
    darkScheme.addEventListener('change', change)
    return () => darkScheme.removeEventListener('change', change)
  },
}
