// Makes a fresh machine ready: the packages, and with --browser a Chromium for the browser tests.
import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { createHash } from 'node:crypto'

const run = (command, ...words) => execFileSync(command, words, { stdio: ['ignore', 'inherit', 'inherit'] })

const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
const stamp = 'node_modules/.installed'
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== wanted) {
  // Without the warning that the phone projects' command asks for a newer Node.js: it gets one.
  run('npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error')
  writeFileSync(stamp, wanted)
}

const browsers = [
  '/usr/bin/chromium-headless-shell',
  '/usr/bin/chromium',
  '/usr/bin/google-chrome',
  '/usr/bin/chromium-browser',
]
const hasBrowser = process.env.CHROMIUM || browsers.some(path => existsSync(path))
if (process.argv.includes('--browser') && !hasBrowser) {
  const isRoot = process.getuid?.() === 0
  if (!existsSync('/usr/bin/apt-get') || !isRoot) {
    console.error('The browser tests need Chromium: install it, or name it in the variable CHROMIUM.')
    process.exit(1)
  }
  run('apt-get', 'update')
  run('apt-get', 'install', '-y', '--no-install-recommends', 'chromium-headless-shell', 'fonts-noto-cjk')
}
