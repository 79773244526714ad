import { beforeEach, expect, test } from 'vitest'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { containerPath } from '@/router/tabs'
import { defineRoutes } from '@/router/router'
import { followBannerLink } from './banner-link'

beforeEach(() => {
  defineRoutes(
    [
      { path: 'home', name: 'index' },
      { path: 'web', name: 'publicWebView' },
      { path: 'in', name: 'login' },
      { path: 'a' },
      { path: containerPath },
    ],
    'home',
  )
  pages.relaunch('home')
  storage.set('token', 'T')
})

test.each([
  ['www.example.com/a', 'web'],
  ['https://example.com', 'web'],
  ['/a?from=http://example.com', 'a'],
  ['/pagesA/project/us/index', containerPath],
  ['', 'home'],
])('%j leads to %s', (link, path) => {
  followBannerLink(link)
  expect(pages.top()?.path).toBe(path)
})

test('pages of the app are for users', () => {
  storage.remove('token')
  followBannerLink('/a')
  expect(pages.top()?.path).toBe('in')
})
