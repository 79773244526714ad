import { appVersion } from '@/config'
import { phone } from './phone'

export type ColourScheme = 'light' | 'dark'

const darkScheme = matchMedia('(prefers-color-scheme: dark)')

/** The phone's language the way phones name it: zh-Hans, zh-Hant, or the bare language. */
function systemLanguage(): string {
  const tag = navigator.language
  if (!/^zh/i.test(tag)) return tag.split('-')[0] ?? 'en'
  // The region tells the script only where the phone doesn't.
  const isTraditional = /hant/i.test(tag) || (!/hans/i.test(tag) && /tw|hk|mo/i.test(tag))
  return isTraditional ? 'zh-Hant' : 'zh-Hans'
}

/** The device and its system's version, as far as the browser's name for itself tells. */
export function readUserAgent(agent: string): { model: string; version: string } {
  const [, version, model] = /Android ([\d.]+)(?:; ([^;)]+?))?(?: Build\/[^;)]*)?[;)]/.exec(agent) ?? []
  // Browsers that keep the model to themselves call every one "K".
  if (version) return { model: model && model !== 'K' ? model : 'Android', version }
  return {
    model: /\(([^;)]+)/.exec(agent)?.[1] ?? 'Browser',
    version: /OS (?:X )?([\d_.]+)/.exec(agent)?.[1]?.replaceAll('_', '.') ?? '',
  }
}

/** Its web view calls every iPhone the same. */
async function learnModel(): Promise<void> {
  const { Device } = await import('@capacitor/device')
  system.model = (await Device.getInfo()).model
}

export const system = {
  platform: phone.platform,
  ...readUserAgent(navigator.userAgent),
  appVersion,
  language: systemLanguage,
  /** As the phone is set, with a region if it has one: zh-TW, en-US. */
  languageTag: (): string => navigator.language,
  onLanguageChange(listener: () => void): () => void {
    addEventListener('languagechange', listener)
    return () => removeEventListener('languagechange', listener)
  },
  theme: (): ColourScheme => (darkScheme.matches ? 'dark' : 'light'),
  onThemeChange(listener: (theme: ColourScheme) => void): () => void {
    const change = () => listener(system.theme())
    darkScheme.addEventListener('change', change)
    return () => darkScheme.removeEventListener('change', change)
  },
}

if (phone.isReal && phone.platform === 'ios') void learnModel().catch(() => {})
