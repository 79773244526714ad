import type { CapacitorConfig } from '@capacitor/cli'
import type { KeyboardResize } from '@capacitor/keyboard'

/** The test command makes the projects in a folder of its own. */
const folder = process.env.PHONE_FOLDER ?? '.'

/** A sandbox in the same network speaks plain http. */
const isSandbox = process.env.VITE_API_ORIGIN?.startsWith('http:') ?? false

const config: CapacitorConfig = {
  appId: process.env.APP_ID || 'com.zelvora.app',
  appName: 'Zelvora',
  webDir: 'dist',
  ios: { path: `${folder}/ios` },
  android: {
    path: `${folder}/android`,
    minWebViewVersion: 111,
    // Until the page is drawn, the window's own ground shows, which is dark on a dark phone.
    backgroundColor: '#00000000',
  },
  server: { androidScheme: isSandbox ? 'http' : 'https', cleartext: isSandbox },
  plugins: {
    // The platform's servers answer apps, not web pages of another origin.
    CapacitorHttp: { enabled: true },
    Keyboard: { resize: 'none' as KeyboardResize },
    // The page reaches beneath the system's bars and keeps clear of them by itself.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover' },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'alert'] },
    SocialLogin: { providers: { google: true, apple: false, facebook: false, twitter: false } },
  },
}

export default config
