/*
 * Turns the iOS project that Capacitor made into the app's own, then tells what it still lacks.
 * finishIos merges the settings into Info.plist and adds the translated questions, the privacy
 * manifest, the push receivers, versions and pictures. checkIos changes nothing: it reads the
 * files back and returns a list of gaps. The settings and schemes are worked out on import from
 * environment variables, so the environment must be filled before this module loads.
 */
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { build, parse, type PlistValue } from 'plist'
import { appVersion, isSandbox, replaceIn, scheme } from './phone-files.ts'
import { hasTranslatedQuestions, reasons, translateQuestions } from './phone-questions.ts'
import { addResource, hasResource } from './phone-resources.ts'
import { missingLibraries } from './phone-services.ts'

/** Google returns to the app by its client id, written backwards. */
function googleSchemes(clientId = process.env.VITE_GOOGLE_IOS ?? ''): string[] {
  // An id such as 123.apps.example.com gives com.example.apps.123. Without an id there is no
  // entry, so no empty scheme gets into the list.
  return clientId ? [clientId.split('.').toReversed().join('.')] : []
}

const settings = {
  ...reasons,
  CFBundleDisplayName: 'Zelvora',
  CFBundleLocalizations: ['en', 'zh-Hans', 'zh-Hant'],
  CFBundleURLTypes: [{ CFBundleURLName: 'Zelvora', CFBundleURLSchemes: [scheme, ...googleSchemes()] }],
  LSApplicationQueriesSchemes: ['itms-apps', 'line', 'mailto', 'tel', 'tg', 'twitter'],
  // A tablet turns its screen for an app only when that has the whole of it.
  UIRequiresFullScreen: true,
}

/** Only an app that is tried out speaks to a machine nearby. */
const sandboxSettings = {
  NSAppTransportSecurity: { NSAllowsLocalNetworking: true },
  NSLocalNetworkUsageDescription: 'To reach the sandbox on your computer.',
}

/**
 * The App Store asks why the app reads when a file was changed, and settings: only of its own files, and what the Google
 * sign-in has stored itself.
 */
const manifest = { name: 'PrivacyInfo.xcprivacy', type: 'text.xml', number: 2 }
const accessed = {
  NSPrivacyAccessedAPITypes: [
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryFileTimestamp',
      NSPrivacyAccessedAPITypeReasons: ['C617.1'],
    },
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryUserDefaults',
      NSPrivacyAccessedAPITypeReasons: ['CA92.1'],
    },
  ],
}

/** Push messages reach the app through its delegate. */
const pushReceivers = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
}
`

/**
 * checkIos looks for each of these in capacitor.config.json with Plugin added and in quotes, as in
 * "BackupsPlugin".
 */
const ownPlugIns = ['Backups', 'FrameGuard', 'HeaderSocket', 'Screenshots']

const readPlist = (file: string) => parse(readFileSync(file, 'utf8')) as Record<string, PlistValue>

export function finishIos(project: string): void {
  const app = `${project}/App/App`
  const plist = `${app}/Info.plist`
  // Later spreads win, so these settings replace keys of the same name, and other keys of the file
  // stay. The merge is shallow: a list such as CFBundleURLTypes is replaced as a whole.
  const content: Record<string, PlistValue> = { ...readPlist(plist), ...settings, ...sandboxSettings }
  // Deleting them, rather than just not adding them, also clears what an earlier run for a sandbox
  // left in the file.
  if (!isSandbox) for (const name of Object.keys(sandboxSettings)) delete content[name]
  writeFileSync(plist, build(content))
  translateQuestions(project)
  writeFileSync(`${app}/${manifest.name}`, build(accessed))
  // The manifest is written anew on each run, but its entries go into Xcode's list once:
  // addResource leaves a list that already holds the name.
  addResource(project, manifest)
  // The pattern takes the last closing brace of the file, which is why the inserted text ends with
  // one of its own. The mark keeps a second run from adding the methods twice.
  replaceIn(`${app}/AppDelegate.swift`, [[/\n\}\s*$/, pushReceivers]], 'didRegisterForRemoteNotifications')
  // No mark here: the patterns also match what they wrote before, so each run brings a new version
  // number in.
  replaceIn(`${project}/App/App.xcodeproj/project.pbxproj`, [
    [/IPHONEOS_DEPLOYMENT_TARGET = [\d.]+/g, 'IPHONEOS_DEPLOYMENT_TARGET = 16.4'],
    [/MARKETING_VERSION = [\d.]+/g, `MARKETING_VERSION = ${appVersion}`],
  ])
  const pictures = `${app}/Assets.xcassets`
  copyFileSync('phone/icon.png', `${pictures}/AppIcon.appiconset/AppIcon-512@2x.png`)
  // The picture set holds the same splash screen under three names: splash-2732x2732.png, then
  // with -1 and -2 before the ending.
  for (const copy of ['', '-1', '-2']) {
    copyFileSync('phone/splash.png', `${pictures}/Splash.imageset/splash-2732x2732${copy}.png`)
  }
}

/** What a phone would miss in the finished project. */
export function checkIos(project: string): string[] {
  const app = `${project}/App/App`
  const plist = readPlist(`${app}/Info.plist`) as typeof settings & Record<string, PlistValue>
  const packages = readFileSync(`${project}/App/CapApp-SPM/Package.swift`, 'utf8')
  // A project without URL types gives an empty list, so the link scheme is reported as lacking
  // instead of the check failing.
  const schemes = plist.CFBundleURLTypes?.flatMap(type => type.CFBundleURLSchemes) ?? []
  return [
    ...missingLibraries('Package.swift'),
    ...Object.keys(reasons).filter(name => !plist[name]),
    ...(hasTranslatedQuestions(project) ? [] : ['its questions in Chinese']),
    ...(hasResource(project, manifest) ? [] : ['the privacy manifest']),
    ...(plist.CFBundleDisplayName === 'Zelvora' ? [] : ['the name']),
    ...(schemes.includes(scheme) ? [] : ['the link scheme']),
    ...(plist.UIApplicationSceneManifest && existsSync(`${app}/SceneDelegate.swift`) ? [] : ['scenes']),
    ...ownPlugIns.filter(name => !readFileSync(`${app}/capacitor.config.json`, 'utf8').includes(`"${name}Plugin"`)),
    ...(packages.includes('phone/services"') ? [] : ['the phone services']),
    ...(readFileSync(`${app}/public/index.html`, 'utf8').includes('id="app"') ? [] : ['the app itself']),
  ]
}
