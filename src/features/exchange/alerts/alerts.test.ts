import { expect, test } from 'vitest'
import { distance, suggestTargets } from './alerts'

test('the targets lie on both sides of the price, to the cent as they are shown', () => {
  expect(suggestTargets('65000').map(({ target }) => target)).toEqual([
    '74750',
    '71500',
    '70200',
    '68250',
    '61750',
    '59800',
    '58500',
    '55250',
  ])
  expect(suggestTargets('100')[0]?.target).toBe('115')
  expect([suggestTargets(undefined), suggestTargets(0)]).toEqual([[], []])
})

test.each([
  ['110', '100', '10'],
  ['95', '100', '-5'],
  ['100', '100', '0'],
  ['0', '100', undefined],
  ['100', undefined, undefined],
])('%s lies %s away from %s', (target, price, percent) => {
  expect(distance(target, price)).toBe(percent)
})
