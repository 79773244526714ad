import { watchEffect } from 'vue'
import { applyNavStyle, initThemeWatchers } from '@/host/theme'
import { useSettings } from './settings'

/** Shows the chosen theme, which stays whatever the phone does; "auto" goes along with the phone. */
export function followTheme(): void {
  const settings = useSettings()
  initThemeWatchers(theme => (settings.systemTheme = theme))
  watchEffect(() => {
    document.documentElement.dataset.theme = settings.shownTheme
    applyNavStyle(settings.shownTheme)
  })
}
