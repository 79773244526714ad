import { t } from '@/i18n'
import { languageNames } from '@/i18n/languages'
import type { ThemeSetting } from '@/store/settings'

/** A language in its own words. */
export const languageName = (setting: string): string =>
  setting === 'auto' ? t('userInfo.langAuto') : (languageNames[setting] ?? '')

const themes = { auto: 'nc.themeAuto', light: 'nc.themeLight', dark: 'nc.themeDark' } as const

export const themeName = (theme: ThemeSetting): string => (themes[theme] ? t(themes[theme]) : '')
