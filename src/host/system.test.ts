import { expect, it, vi } from 'vitest'
import { readUserAgent, system } from './system'

it.each([
  ['Linux; Android 14; Pixel 7 Build/UQ1A.240105.004; wv', 'Pixel 7', '14'],
  ['Linux; Android 13; SM-S901B', 'SM-S901B', '13'],
  ['Linux; Android 10; K', 'Android', '10'],
  ['iPhone; CPU iPhone OS 17_4_1 like Mac OS X', 'iPhone', '17.4.1'],
  ['Macintosh; Intel Mac OS X 10_15_7', 'Macintosh', '10.15.7'],
  ['X11; Linux x86_64', 'X11', ''],
])('reads the device from "%s"', (part, model, version) => {
  expect(readUserAgent(`Mozilla/5.0 (${part}) AppleWebKit/537.36 (KHTML, like Gecko)`)).toEqual({ model, version })
})

it.each([
  ['en-GB', 'en'],
  ['zh-CN', 'zh-Hans'],
  ['zh-Hans-HK', 'zh-Hans'],
  ['zh-HK', 'zh-Hant'],
  ['zh-Hant-US', 'zh-Hant'],
])('takes %s for %s', (tag, language) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(tag)
  expect(system.language()).toBe(language)
})
