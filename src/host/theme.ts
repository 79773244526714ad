import { registerPlugin, SystemBars, SystemBarsStyle } from '@capacitor/core'
import { phone } from './phone'
import { note } from './stand-in'
import { storage } from './storage'
import { type ColourScheme, system } from './system'

const ground = registerPlugin<{ paint(options: { colour: string }): Promise<void> }>('Ground')

export const getSystemTheme = system.theme

/** The theme on screen: the chosen one, or the system's. @public */
export function getCurrentTheme(): string {
  const setting = storage.get<string>('ZELVO_THEME_SETTING') || 'auto'
  return setting === 'auto' ? getSystemTheme() : setting
}

const barColours = {
  dark: { background: '#1a1c1e', text: '#ffffff', style: 'light' },
  light: { background: '#ffffff', text: '#000000', style: 'dark' },
} as const

async function paintSystemBars(background: string, hasLightText: boolean): Promise<void> {
  await SystemBars.setStyle({ style: hasLightText ? SystemBarsStyle.Dark : SystemBarsStyle.Light })
  // Where the page can't reach beneath the bars, the window's ground shows there.
  if (phone.platform === 'android') await ground.paint({ colour: background })
}

/** Colours the system's bars so that their text can be read on the page. */
export function applyNavStyle(theme: string = getSystemTheme()): void {
  const colours = barColours[theme === 'dark' ? 'dark' : 'light']
  document.querySelector<HTMLMetaElement>('meta[name="theme-color"]')?.setAttribute('content', colours.background)
  if (phone.isReal) paintSystemBars(colours.background, colours.style === 'light').catch(() => {})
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
