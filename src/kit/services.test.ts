import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { allPages } from '@/app/pages'
import { pages } from '@/host/pages'
import { defineRoutes } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { useSession } from '@/store/session'
import { nav_to_service, openUrl, type ServiceMenuEntry } from './services'

beforeEach(() => {
  setActivePinia(createPinia())
  defineRoutes(allPages, containerPath)
  pages.relaunch(containerPath)
})

test.each<[ServiceMenuEntry, string, object]>([
  [{ path: 'pagesA/x/y', name: 'Loans' }, 'pagesA/project/personal/comming', { title: 'Loans' }],
  [{ path: 'charge' }, 'pagesA/project/assets/symbol', { targetPage: 'addCapital' }],
  [{ path: 'withdraw' }, 'pagesA/project/assets/symbol', { targetPage: 'withdraw' }],
  [{ path: 'support' }, 'pages/project/notice/webView', { url: 'static/serve', showRightTop: '1' }],
  [{ path: 'bank', params: { type: 'c2c' } }, containerPath, {}],
  [{ path: 'swap', params: { type: 'c2c' } }, 'pagesA/project/swap/swap', { type: 'c2c' }],
  [{ path: 'invite' }, 'pagesA/partner/invite', {}],
])('the entry %j opens its page', (entry, path, options) => {
  nav_to_service(entry)
  expect(pages.top()?.path).toBe(path)
  expect(pages.top()?.options).toMatchObject(options)
})

test('an agent gets to the partner pages of the web site', () => {
  useSession().setAgentStatus({ isAgent: true, status: null })
  nav_to_service({ path: 'invite' })
  expect(pages.top()?.path).toBe('pagesA/partner/webview')
})

test('no address opens nothing', () => {
  openUrl('')
  expect(pages.stack).toHaveLength(1)
})
