import { beforeEach, expect, it, vi } from 'vitest'
import { pages } from '@/host/pages'
import { phoneStandIn } from '@/host/stand-in'
import { id } from '@/router/parameters'
import { defineRoutes } from '@/router/router'
import { followNoticeLink } from './notice-link'

beforeEach(() => {
  defineRoutes(
    [
      { path: 'home', name: 'index' },
      { path: 'a/review', takes: { orderId: id } },
    ],
    'home',
  )
  pages.relaunch('home')
  phoneStandIn.calls.length = 0
  vi.spyOn(window, 'open').mockReturnValue(null)
})

it.each([
  ['a/review?orderId=1234&b&=c&d=1=2', 'a/review', { orderId: '1234' }],
  ['/a/review', 'a/review', {}],
  ['nowhere?x=1', 'home', {}],
])('follows the page link %j to %j', (link, path, options) => {
  followNoticeLink({ linkType: 30, link })
  expect([pages.top()?.path, pages.top()?.options]).toEqual([path, options])
})

it('hands web addresses to the system and runs no script', async () => {
  for (const link of ['https://example.com/a', 'www.example.com', 'javascript:alert(1)', 'data:text/html,x']) {
    followNoticeLink({ linkType: '20', link })
  }
  await Promise.resolve()
  expect(phoneStandIn.calls.map(call => call.details)).toEqual(['https://example.com/a', 'https://www.example.com'])
})
