import type { Plugin } from 'vite'
import { answerShapes } from './answer-shapes.ts'

const source = 'virtual:answers'

/** Lets the app read each answer of the platform as the type says that the rooms declare for it. */
export function answers(): Plugin {
  return {
    name: 'answers',
    resolveId: id => (id === source ? `\0${source}` : undefined),
    load(id) {
      if (id !== `\0${source}`) return
      const { answers, records, files } = answerShapes()
      for (const file of files) this.addWatchFile(file)
      return `export const { answers, records } = JSON.parse(${JSON.stringify(JSON.stringify({ answers, records }))})`
    },
  }
}
