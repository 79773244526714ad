import { copyFileSync, cpSync, existsSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { appVersion, replaceIn, scheme } from './phone-files.ts'
import { missingLibraries } from './phone-services.ts'

/** Google Play takes nothing older. */
const storeTarget = 36

const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'CAMERA',
  'INTERNET',
  'MODIFY_AUDIO_SETTINGS',
  'POST_NOTIFICATIONS',
  'RECORD_AUDIO',
  'USE_BIOMETRIC',
  'VIBRATE',
]

const permissionLines = permissions
  .map(name => `    <uses-permission android:name="android.permission.${name}" />\n`)
  .join('')

/** The store reads a permission as a need, and hides the app from whatever lacks one of these. */
const features = ['camera', 'camera.autofocus', 'location', 'microphone'].map(
  name => `    <uses-feature android:name="android.hardware.${name}" android:required="false" />\n`,
)

const linkFilter = `
            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${scheme}" />
            </intent-filter>

        </activity>`

/** The system hands out the link, or the message, that opened the app again with each later return to it. */
const activity = `
public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle saved) {
        boolean isFromHistory = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (saved != null || isFromHistory) setIntent(new Intent(Intent.ACTION_MAIN));
        super.onCreate(saved);
    }
}`

/** Everything that Android would carry to another phone, by its own names. */
const keptFolders = ['', 'device_'].flatMap(kind => ['root', 'file', 'database', 'sharedpref'].map(name => kind + name))

/** Stands in a project that was finished before. */
const mark = `android:scheme="${scheme}"`

/** The newest version code is the largest: 1.2.3 gives 10203. */
const versionCode = appVersion.split('.').reduce((code, part) => code * 100 + Number.parseInt(part, 10), 0)

const filesIn = (folder: string, ending: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith(ending))

/** The app's own colours, splash screen and backup rules. Phones draw the splash screen from the icon. */
function copyResources(resources: string): void {
  cpSync('phone/android/res', resources, { recursive: true })
  for (const file of filesIn(resources, '.png')) if (file.includes('splash')) rmSync(join(resources, file))
}

function copyIcons(resources: string): void {
  for (const file of filesIn(resources, '.png')) {
    copyFileSync(file.includes('foreground') ? 'phone/icon-foreground.png' : 'phone/icon.png', join(resources, file))
  }
}

export function finishAndroid(project: string): void {
  const main = `${project}/app/src/main`
  const manifest = `${main}/AndroidManifest.xml`
  if (!readFileSync(manifest, 'utf8').includes(mark)) {
    copyResources(`${main}/res`)
    replaceIn(manifest, [
      [/\s*<uses-permission [^>]*INTERNET" \/>\n/, `\n${permissionLines}${features.join('')}`],
      [/\n\s*<\/activity>/, linkFilter],
      [/android:name=".MainActivity"/, '$&\n            android:windowSoftInputMode="adjustResize"'],
      // Backups would carry the user's records to another phone.
      [/allowBackup="true"/, 'allowBackup="false"\n        android:dataExtractionRules="@xml/no_backup"'],
    ])
  }
  const [mainActivity = ''] = filesIn(`${main}/java`, 'MainActivity.java')
  replaceIn(
    `${main}/java/${mainActivity}`,
    [
      [/import com.getcapacitor/, 'import android.content.Intent;\nimport android.os.Bundle;\n$&'],
      [/\npublic class MainActivity[^]*\}/, activity],
    ],
    'onCreate',
  )
  replaceIn(`${project}/app/build.gradle`, [
    [/versionCode \d+/, `versionCode ${versionCode}`],
    [/versionName "[^"]*"/, `versionName "${appVersion}"`],
  ])
  replaceIn(`${main}/res/values/ic_launcher_background.xml`, [[/#\w{6}/, '#FF82A3']])
  copyIcons(`${main}/res`)
}

/** What a phone would miss in the finished project. */
export function checkAndroid(project: string): string[] {
  const main = `${project}/app/src/main`
  const manifest = readFileSync(`${main}/AndroidManifest.xml`, 'utf8')
  const screen = /<activity[^]*<\/activity>/.exec(manifest)?.[0] ?? ''
  const rules = readFileSync(`${main}/res/xml/no_backup.xml`, 'utf8')
  const target = /targetSdkVersion = (\d+)/.exec(readFileSync(`${project}/variables.gradle`, 'utf8'))?.[1]
  return [
    ...missingLibraries('android/build.gradle'),
    ...(Number(target) >= storeTarget ? [] : [`a target of Android API ${storeTarget}`]),
    ...keptFolders.filter(name => rules.split(`<exclude domain="${name}" />`).length !== 3),
    ...permissions.filter(name => manifest.split(`"android.permission.${name}"`).length !== 2),
    ...features.filter(line => !manifest.includes(line)).map(line => line.trim()),
    ...(screen.includes(mark) ? [] : ['the link scheme']),
    ...(readFileSync(`${main}/res/values/strings.xml`, 'utf8').includes('>Zelvora<') ? [] : ['the name']),
    ...(readFileSync(`${main}/assets/capacitor.plugins.json`, 'utf8').includes('HeaderSocket')
      ? []
      : ['the live feed']),
    ...(readFileSync(`${main}/assets/public/index.html`, 'utf8').includes('id="app"') ? [] : ['the app itself']),
    // Without it, the system ends an app that registers for push messages.
    ...(process.env.VITE_PUSH !== 'on' || existsSync(`${project}/app/google-services.json`)
      ? []
      : ['app/google-services.json, which your push project gives you']),
  ]
}
