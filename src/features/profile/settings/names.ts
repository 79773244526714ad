import { t } from '@/i18n'
import type { ThemeSetting } from '@/store/settings'

const languages: Record<string, string> = { en: 'English', zh: '简体中文', zhhant: '繁體中文' }

/** A language in its own words. */
export const languageName = (setting: string): string =>
  setting === 'auto' ? t('userInfo.langAuto') : (languages[setting] ?? '')

const themes = { auto: 'nc.themeAuto', light: 'nc.themeLight', dark: 'nc.themeDark' }

export const themeName = (theme: ThemeSetting): string => (themes[theme] ? t(themes[theme]) : '')
