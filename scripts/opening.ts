import { dirname, join } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { tabs } from './chunks.ts'
import { sourceFolder } from './texts.ts'

type Files = Rolldown.OutputBundle

/** The files without which the code of a chunk can't run. */
function filesOf(name: string, files: Files, found = new Set<string>()): Set<string> {
  const chunk = files[name]
  if (chunk?.type !== 'chunk' || found.has(name)) return found
  found.add(name)
  for (const style of chunk.viteMetadata?.importedCss ?? []) found.add(style)
  for (const needed of chunk.imports) filesOf(needed, files, found)
  return found
}

/** By the name of each tab, what comes with it beyond what every start needs. */
function findTabFiles(files: Files): Record<string, string[]> {
  const chunks = Object.values(files).filter(file => file.type === 'chunk')
  const opening = new Set(
    chunks.filter(({ isEntry }) => isEntry).flatMap(({ fileName }) => [...filesOf(fileName, files)]),
  )
  return Object.fromEntries(
    Object.entries(tabs).map(([tab, path]) => {
      const screen = chunks.find(({ facadeModuleId }) => facadeModuleId === join(sourceFolder, path))
      return [tab, [...filesOf(screen?.fileName ?? '', files)].filter(file => !opening.has(file))]
    }),
  )
}

/**
 * Runs in the page before the app's own code is there, and fetches beside it what else will be needed: the texts in the
 * language that was last on screen (at a first visit it is English, unless the phone speaks Chinese), and the tab that a
 * link names.
 */
const fetchEarly = (texts: string, first: string, tabFiles: Record<string, string[]>) => `{
  let language = navigator.language.startsWith('zh') ? '' : 'en'
  try { language = localStorage.getItem('__language__')?.replaceAll('"', '') ?? language } catch {}
  const [, tab] = /[?&](?:switchTabbarTab|tab)=(\\w+)/.exec(location.hash) ?? []
  const rooms = ${JSON.stringify(Object.fromEntries(Object.entries(tabs).map(([tab, path]) => [tab, dirname(path)])))}
  const files = ${JSON.stringify(tabFiles)}[tab] ?? []
  const isKnown = ['en', 'zh', 'zhhant'].includes(language)
  const fetchFile = (file, as) => {
    const link = Object.assign(document.createElement('link'), as ? { rel: 'preload', as } : { rel: 'modulepreload' })
    if (as === 'fetch') link.crossOrigin = 'anonymous'
    link.href = './' + file
    document.head.append(link)
    return link
  }
  const fetchTexts = room => isKnown && fetchFile('${texts}/' + language + '/' + room + '.json', 'fetch')
  fetchTexts('first')
  if (files.length) fetchFile('${first}').onload = () => {
    for (const file of files) fetchFile(file, file.endsWith('.css') && 'style')
    fetchTexts(rooms[tab])
  }
}`

/** Lets the first screen's texts, and the tab that a link names, travel beside the app's code and not after it. */
export function opening(): Plugin {
  return {
    name: 'opening',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        const names = Object.keys(bundle)
        const texts = names.find(name => name.endsWith('/en/first.json'))
        const first = names.find(name => /\/first-[^/]*\.js$/.test(name))
        if (!texts || !first) return []
        return [
          {
            tag: 'script',
            children: fetchEarly(dirname(dirname(texts)), first, findTabFiles(bundle)),
            injectTo: 'head-prepend',
          },
        ]
      },
    },
  }
}
