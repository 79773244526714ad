import { computed } from 'vue'
import { expect, test, vi } from 'vitest'
import { setLocale, t, type TextKey, translate, withTexts } from './index'

const packs: Record<string, Record<string, string>> = {
  first: { 'app.home': 'home' },
  bank: { 'bank.title': 'bank' },
  all: { 'app.home': 'home', 'bank.title': 'bank', 'help.title': 'help' },
}
const fetchTexts = vi.hoisted(() => vi.fn())
vi.mock('virtual:texts', () => ({ wholePack: 'all', fetchTexts }))

fetchTexts.mockImplementation(async (room: string, language: string) =>
  Object.fromEntries(Object.entries(packs[room] ?? {}).map(([key, text]) => [key, `${text} ${language}`])),
)
const say = (key: string) => t(key as TextKey)

test('code that comes on demand is there with its texts, also in a language that comes meanwhile', async () => {
  await setLocale('en')
  const change = setLocale('zh')
  expect(await withTexts('bank', Promise.resolve('code'))).toBe('code')
  expect(say('bank.title')).toMatch(/^bank/)
  await change
  expect([say('app.home'), say('bank.title')]).toEqual(['home zh', 'bank zh'])
})

test('without its texts, code counts as not to be had, and can be asked for again', async () => {
  fetchTexts.mockRejectedValueOnce(new Error('offline'))
  await expect(withTexts('help', Promise.resolve('code'))).rejects.toThrow('offline')
  expect(await withTexts('help', Promise.resolve('code'))).toBe('code')
})

test('words from outside may name a text that is not there yet', async () => {
  await setLocale('en')
  const shown = computed(() => ['help.title', 'example.com', '护照'].map(translate).join('|'))
  expect(shown.value).toBe('||护照')
  await expect.poll(() => shown.value).toBe('help en|example.com|护照')
})
