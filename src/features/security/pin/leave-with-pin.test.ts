import { beforeEach, expect, test } from 'vitest'
import { pages } from '@/host/pages'
import { handOver } from '@/kit/hand-over'
import { defineRoutes } from '@/router/router'
import { leaveWithPin } from './set-pin'

const names = ['userInfo', 'checkwithdraw', 'withdrawQxUser', 'pinCodeUpdata']

beforeEach(() => {
  defineRoutes(
    names.map(name => ({ path: name, name })),
    'userInfo',
  )
  pages.relaunch('/checkwithdraw?id=1')
  pages.open('/pinCodeUpdata')
})

const place = () => [pages.top()?.path, pages.top()?.options]

test('the user comes back to the page on which the PIN was missing, also while a transfer waits', () => {
  handOver.put('withdrawQxUserSetPassword', 1)
  leaveWithPin('checkwithdraw')
  expect(place()).toEqual(['checkwithdraw', { id: '1' }])
})

test('after the app was loaded anew, that page is opened as it was', () => {
  pages.relaunch('/pinCodeUpdata')
  leaveWithPin('checkwithdraw', '{"id":"1"}')
  expect(place()).toEqual(['checkwithdraw', { id: '1' }])
})

test('a transfer that waits for the PIN is opened again, but only once', () => {
  handOver.put('withdrawQxUserSetPassword', 1)
  handOver.put('withdrawQxParams', { symbol: 'USDT', type: 'uid' })
  leaveWithPin()
  expect(place()).toEqual(['withdrawQxUser', { symbol: 'USDT', type: 'uid' }])
  leaveWithPin()
  expect(place()).toEqual(['userInfo', {}])
})
