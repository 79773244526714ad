import { expect, test } from 'vitest'
import { findUses, missingKeys } from './text-uses.ts'

const keys = new Set(['ct.done', 'bank.opened', 'bank.refused', 'bank.asked.title', '护照'])

test.each([
  ['$t(isOpen ? "x" : \'ct.done\')', []],
  ["t('ct.dnoe')", ['ct.dnoe']],
  ["const label = { 7: 'ct.gone' }", ['ct.gone']],
  ["import('./bank.ts'); open('bank.html', 'bank', 'example.com')", []],
  ["const states = ['opened', 'refused', 'asked']; t(`bank.${state}`)", ['bank.asked']],
  ["type State = 'opened' | 'lost'; t(`bank.${state}`)", ['bank.lost']],
  ["row('opened'); row('closed'); const row = name => t(`bank.${name}`)", ['bank.closed']],
  ["const tones = ['rise', 'fall']; t(`bank.${state}`)", []],
])('%s lacks %j', (code, missing) => {
  expect(missingKeys(code, keys)).toEqual(missing)
})

test('a text that is put together from its parts is in use, one that nothing can name is not', () => {
  const isUsed = findUses(
    "t(`bank.${['opened', 'asked'][n]}`); t(`${word}.title`); t('护照') // can't say 'refused loans'",
  )
  expect([...keys].filter(key => !isUsed(key))).toEqual(['ct.done', 'bank.refused'])
})
