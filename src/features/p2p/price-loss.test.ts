import { expect, test } from 'vitest'
import { priceLoss } from './price-loss'

test.each<[string, boolean, string, string | undefined]>([
  ['a point that slipped', true, '0.72', '90'],
  ['one that slipped the other way', false, '72', '900'],
  ['a gain', true, '72', undefined],
  ['the margin of a market', false, '7.4', undefined],
  ['nothing yet', true, '', undefined],
])('warns of a price at which the user loses much: %s', (_, isSale, price, percent) => {
  expect(priceLoss(isSale, price, '7.2')).toBe(percent)
  expect(priceLoss(isSale, price, undefined), 'while the market is unknown').toBeUndefined()
})
