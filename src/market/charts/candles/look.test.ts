// @vitest-environment node
import { readFileSync } from 'node:fs'
import { build } from 'vite'
import { expect, test } from 'vitest'
import { channels, mix } from './look'

const drawn = /--(page|line|ink[-\d]*|brand|green|red|warn):\s*([^;}]+)/g
/**
 * Compared as numbers, so that a shortened colour equals its long form.
 */
const coloursOf = (css: string) => [...css.matchAll(drawn)].map(([, name, colour]) => [name, channels(colour!)])

test('charts read the page’s colours as the build writes them', async () => {
  const file = 'src/ui/tokens.css'
  const built = await build({
    configFile: false,
    logLevel: 'silent',
    build: { write: false, rolldownOptions: { input: file } },
  })
  const [style] = [built].flat().flatMap(result => ('output' in result ? result.output : []))
  const written = style?.type === 'asset' ? String(style.source) : ''
  // Makes sure the build does shorten colours; otherwise the comparison below would prove little.
  expect(written).toMatch(/#fff\b/)
  expect(coloursOf(written)).toEqual(coloursOf(readFileSync(file, 'utf8')))
  // Halfway to white: 43, 109 and 23 become 149, 182 and 139.
  expect(mix('#2b6d17', '#fff', 0.5)).toBe('rgb(149,182,139)')
})
