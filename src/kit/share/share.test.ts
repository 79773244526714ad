import { beforeEach, expect, test } from 'vitest'
import { phone } from '@/host/phone'
import { phoneStandIn } from '@/host/stand-in'
import { shareWithUrlScheme } from './share'

beforeEach(() => {
  phone.isApp = true
  phoneStandIn.calls.length = 0
  phoneStandIn.answers = { shareText: true }
})

test.each([
  [true, ['openOutside']],
  [false, ['openOutside', 'shareText']],
])('an app that is there (%s) gets the text; else the system shares it', async (isThere, services) => {
  phoneStandIn.answers.openOutside = isThere
  await shareWithUrlScheme('telegram', 'Deposit USDT https://a.test/?b')
  expect(phoneStandIn.calls.map(({ service }) => service)).toEqual(services)
  expect(phoneStandIn.calls[0]?.details).toBe('tg://msg?text=Deposit%20USDT%20https%3A%2F%2Fa.test%2F%3Fb')
  if (!isThere) expect(phoneStandIn.calls[1]?.details).toBe('Deposit USDT https://a.test/?b')
})
