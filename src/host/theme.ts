import { phone } from './phone'
import { note } from './stand-in'
import { storage } from './storage'
import { type ColourScheme, system } from './system'

export const getSystemTheme = system.theme

/** The theme on screen: the chosen one, or the system's. */
export function getCurrentTheme(): string {
  const setting = storage.get<string>('ZELVO_THEME_SETTING') || 'auto'
  return setting === 'auto' ? getSystemTheme() : setting
}

const barColours = {
  dark: { background: '#1a1c1e', text: '#ffffff', style: 'light' },
  light: { background: '#ffffff', text: '#000000', style: 'dark' },
} as const

async function paintStatusBar(background: string, hasLightText: boolean): Promise<void> {
  const { StatusBar, Style } = await import('@capacitor/status-bar')
  await StatusBar.setStyle({ style: hasLightText ? Style.Dark : Style.Light })
  if (phone.platform === 'ios') return
  // There the bar has a place of its own above the page; an iPhone's page reaches beneath it.
  await StatusBar.setOverlaysWebView({ overlay: false })
  await StatusBar.setBackgroundColor({ color: background })
}

/** Colours the system's bars so that their text can be read on the page. */
export function applyNavStyle(theme: string = getSystemTheme()): void {
  const colours = barColours[theme === 'dark' ? 'dark' : 'light']
  document.querySelector<HTMLMetaElement>('meta[name="theme-color"]')?.setAttribute('content', colours.background)
  if (phone.isReal) paintStatusBar(colours.background, colours.style === 'light').catch(() => {})
  else note('applyNavStyle', colours)
}

/** Reports each change of the system's theme once. */
export function initThemeWatchers(changed: (theme: ColourScheme) => void): void {
  let seen = getSystemTheme()
  system.onThemeChange(theme => {
    if (theme === seen) return
    seen = theme
    changed(theme)
  })
}
