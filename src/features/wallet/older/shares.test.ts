/*
 * Pins the percent texts at their edges: zero, below 0.01, rounding and a missing figure, with
 * accounts given in percent and coins as fractions.
 */
import { expect, test } from 'vitest'
import { accountShare, coinShare } from './shares'

test.each([
  [0.004, '<0.01%'],
  [12.345, '12.35%'],
  [0, '0%'],
  [undefined, '--'],
])('an account with %s percent reads %s', (percent, text) => expect(accountShare(percent)).toBe(text))

test.each([
  [0.00009, '<0.01%'],
  [0.005, '0.50%'],
  [0.33339, '33.33%'],
  [0, '0%'],
])('a coin with %s of its account reads %s', (fraction, text) => expect(coinShare(fraction)).toBe(text))
