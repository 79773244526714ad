import { copyFileSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { appVersion, replaceIn, scheme } from './phone-files.ts'

const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'CAMERA',
  'INTERNET',
  'MODIFY_AUDIO_SETTINGS',
  'POST_NOTIFICATIONS',
  'READ_MEDIA_IMAGES',
  'RECORD_AUDIO',
  'USE_BIOMETRIC',
  'VIBRATE',
]

const permissionLines = permissions
  .map(name => `    <uses-permission android:name="android.permission.${name}" />\n`)
  .join('')

/** Older phones ask for the whole storage before they take a picture into the album. */
const olderPhones =
  '    <uses-permission android:name="android.permission.WRITE_EXTERNAL_STORAGE" android:maxSdkVersion="28" />\n' +
  '    <uses-feature android:name="android.hardware.camera" android:required="false" />\n'

const linkFilter = `
            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${scheme}" />
            </intent-filter>

        </activity>`

/** The newest version code is the largest: 1.2.3 gives 10203. */
const versionCode = appVersion.split('.').reduce((code, part) => code * 100 + Number.parseInt(part, 10), 0)

function pictureFor(file: string): string {
  if (file.includes('splash')) return 'splash'
  return file.includes('foreground') ? 'icon-foreground' : 'icon'
}

function copyPictures(resources: string): void {
  const pictures = readdirSync(resources, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.png'))
  for (const file of pictures) copyFileSync(`phone/${pictureFor(file)}.png`, join(resources, file))
}

export function finishAndroid(project: string): void {
  const main = `${project}/app/src/main`
  replaceIn(
    `${main}/AndroidManifest.xml`,
    [
      [/\s*<uses-permission [^>]*INTERNET" \/>\n/, `\n${permissionLines}${olderPhones}`],
      [/\n\s*<\/activity>/, linkFilter],
      // Backups would carry the user's records to another phone.
      [/allowBackup="true"/, 'allowBackup="false"'],
    ],
    `android:scheme="${scheme}"`,
  )
  replaceIn(`${project}/app/build.gradle`, [
    [/versionCode \d+/, `versionCode ${versionCode}`],
    [/versionName "[^"]*"/, `versionName "${appVersion}"`],
  ])
  replaceIn(`${main}/res/values/ic_launcher_background.xml`, [[/#\w{6}/, '#FF82A3']])
  copyPictures(`${main}/res`)
}

/** What a phone would miss in the finished project. */
export function checkAndroid(project: string): string[] {
  const main = `${project}/app/src/main`
  const manifest = readFileSync(`${main}/AndroidManifest.xml`, 'utf8')
  const activity = /<activity[^]*<\/activity>/.exec(manifest)?.[0] ?? ''
  return [
    ...permissions.filter(name => manifest.split(`"android.permission.${name}"`).length !== 2),
    ...(activity.includes(`android:scheme="${scheme}"`) ? [] : ['the link scheme']),
    ...(readFileSync(`${main}/res/values/strings.xml`, 'utf8').includes('>Zelvora<') ? [] : ['the name']),
    ...(readFileSync(`${main}/assets/public/index.html`, 'utf8').includes('id="app"') ? [] : ['the app itself']),
  ]
}
