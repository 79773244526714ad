import { spawnSync } from 'node:child_process'
import { existsSync, rmSync } from 'node:fs'
import { loadEnv } from 'vite'
import { capacitor } from './phone-command.ts'

/**
 * Makes the iOS and Android projects from the build, in ./ios and ./android, which keep what was changed in them.
 * With a folder it makes them anew there, from the build that is there. A phone speaks to a platform, unless a sandbox in
 * the developer's network is named.
 */
const [, , folder] = process.argv
const mode = folder || process.env.VITE_API_ORIGIN?.startsWith('http:') ? 'production' : 'platform'
Object.assign(process.env, loadEnv(mode, '.', ['VITE_', 'APP_ID']), { PHONE_FOLDER: folder ?? '.' })

const { checkAndroid, finishAndroid } = await import('./phone-android.ts')
const { checkIos, finishIos } = await import('./phone-ios.ts')

if (folder) rmSync(folder, { recursive: true, force: true })
if (!folder || !existsSync('dist/index.html')) {
  const { status } = spawnSync('npx', ['vite', 'build', '--mode', mode, '--logLevel', 'warn'], { stdio: 'inherit' })
  if (status) process.exit(status)
}

const systems = [
  { name: 'ios', finish: finishIos, check: checkIos },
  { name: 'android', finish: finishAndroid, check: checkAndroid },
]

async function make({ name, finish, check }: (typeof systems)[number]): Promise<void> {
  const project = `${folder ?? '.'}/${name}`
  await capacitor(existsSync(project) ? 'sync' : 'add', name)
  finish(project)
  const missing = check(project)
  if (missing.length === 0) return console.log(`${project} is ready`)
  console.log(`${project} lacks ${missing.join(', ')}. If an older version made it, delete that folder and try again.`)
  process.exitCode = 1
}

await Promise.all(systems.map(make))

if (!folder) {
  console.log(`The app speaks to ${process.env.VITE_API_ORIGIN}.`)
  console.log('Open ios/App/App.xcodeproj with Xcode, and the folder android with Android Studio.')
}
