const { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')

const root = join(__dirname, '..')

/** Writes the type of the keys of all texts. Another process may be reading it. */
function writeTextKeys() {
  const keys = readdirSync(join(root, 'src'), { recursive: true, encoding: 'utf8' })
    .filter(name => name.endsWith('texts.json'))
    .flatMap(name => Object.keys(JSON.parse(readFileSync(join(root, 'src', name), 'utf8'))))
  const type = [...new Set(keys)].sort().map(key => `\n    | ${JSON.stringify(key)}`)
  const code = `declare module 'virtual:text-keys' {\n  export type TextKey =${type.join('')}\n}\n`
  const file = join(root, '.cache/text-keys.d.ts')
  if (existsSync(file) && readFileSync(file, 'utf8') === code) return
  mkdirSync(join(root, '.cache'), { recursive: true })
  writeFileSync(`${file}.${process.pid}`, code)
  renameSync(`${file}.${process.pid}`, file)
}

/** Whatever checks the types of the app's components, an editor too, loads this file as a plug-in and so has them anew. */
writeTextKeys()
module.exports = Object.assign(() => ({ name: 'text-keys', version: 2.2 }), { writeTextKeys })
