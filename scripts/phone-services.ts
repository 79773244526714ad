import { existsSync, readFileSync } from 'node:fs'

/** Where a plug-in's build file names the libraries that it needs. */
const named = {
  'android/build.gradle': /(?<=^ *implementation )(?:project|["']).*/gm,
  'Package.swift': /\.product\(.*?\)/g,
}

/**
 * What all published plug-ins are built with and an own one isn't. Compiling the phones' code takes Google's and Apple's
 * tools, which the test command can't expect.
 */
export function missingLibraries(file: keyof typeof named): string[] {
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8')) as { dependencies: Record<string, string> }
  const plugIns = Object.entries(dependencies)
    .map(([name, version]) => ({ path: `node_modules/${name}/${file}`, isOwn: version.startsWith('file:') }))
    .filter(({ path }) => existsSync(path))
    .map(({ path, isOwn }) => ({
      isOwn,
      libraries: Array.from(readFileSync(path, 'utf8').matchAll(named[file]), ([name]) => name),
    }))
  const [first, ...others] = plugIns.filter(plugIn => !plugIn.isOwn)
  const shared = first?.libraries.filter(library => others.every(({ libraries }) => libraries.includes(library))) ?? []
  return shared.filter(library => plugIns.some(({ isOwn, libraries }) => isOwn && !libraries.includes(library)))
}
