import { defineStore } from 'pinia'
import { getCurrentLanguage } from '@/host/language'
import { storage } from '@/host/storage'
import { system } from '@/host/system'
import { followVibrationSetting, vibrateLight } from '@/host/vibrate'
import type { LangState } from './records'

export type ThemeSetting = 'light' | 'dark' | 'auto'

/** What the user chose for this phone; it outlives a sign-out. */
export const useSettings = defineStore('settings', {
  state: () => ({
    lang: {
      lang: getCurrentLanguage(),
      langSetting: storage.get<string>('ZELVO_LANG_SETTING') || 'auto',
    } as LangState,
    theme: storage.get<ThemeSetting>('ZELVO_THEME_SETTING') ?? 'auto',
    systemTheme: system.theme(),
    shouldVibrate: storage.get<boolean>('ZELVO_VIBRATION_SETTING') ?? true,
    assetsMask: storage.get<boolean>('ZELVO_ASSETS_MASK') ?? false,
  }),
  getters: {
    currentLanguage: state => state.lang.lang,
    /** The theme on screen: the chosen one, or the phone's. */
    shownTheme: state => (state.theme === 'auto' ? state.systemTheme : state.theme),
  },
  actions: {
    setLang(lang: LangState) {
      this.lang = lang
      storage.set('__language__', lang.lang)
      storage.set('ZELVO_LANG_SETTING', lang.langSetting)
    },
    setTheme(theme: ThemeSetting) {
      this.theme = theme
      storage.set('ZELVO_THEME_SETTING', theme)
    },
    toggleVibration(on: boolean) {
      this.shouldVibrate = on
      storage.set('ZELVO_VIBRATION_SETTING', on)
    },
    changeAssetsMask(hidden: boolean) {
      storage.set('ZELVO_ASSETS_MASK', hidden)
      this.assetsMask = hidden
      vibrateLight()
    },
  },
})

followVibrationSetting(() => useSettings().shouldVibrate)
