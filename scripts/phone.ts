import { spawnSync } from 'node:child_process'
import { existsSync, rmSync } from 'node:fs'
import { loadEnv } from 'vite'

/**
 * Makes the iOS and Android projects from the build, in ./ios and ./android, which keep what was changed in them.
 * With a folder it makes them anew there, from the build that is there.
 */
const [, , folder] = process.argv
Object.assign(process.env, loadEnv('production', '.', 'VITE_'), { PHONE_FOLDER: folder ?? '.' })

const { checkAndroid, finishAndroid } = await import('./phone-android.ts')
const { checkIos, finishIos } = await import('./phone-ios.ts')

function run(command: string): void {
  const { status, stdout, stderr } = spawnSync('npx', command.split(' '), { encoding: 'utf8' })
  if (status === 0) return
  console.error(`${stdout}${stderr}\n${command} failed`)
  process.exit(1)
}

if (folder) rmSync(folder, { recursive: true, force: true })
if (!folder || !existsSync('dist/index.html')) run('vite build --logLevel warn')

const systems = [
  { name: 'ios', finish: finishIos, check: checkIos },
  { name: 'android', finish: finishAndroid, check: checkAndroid },
]

for (const { name, finish, check } of systems) {
  const project = `${folder ?? '.'}/${name}`
  run(existsSync(project) ? `cap sync ${name}` : `cap add ${name}`)
  finish(project)
  const missing = check(project)
  console.log(missing.length === 0 ? `${project} is ready` : `${project} lacks ${missing.join(', ')}`)
  if (missing.length > 0) process.exitCode = 1
}

if (!folder) {
  const address = process.env.VITE_API_ORIGIN
  console.log(
    `The app speaks to ${address ?? 'nobody: set VITE_API_ORIGIN to the address of the platform or a sandbox'}.`,
  )
  console.log('Open the projects with: npx cap open ios, npx cap open android')
}
