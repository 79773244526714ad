import { expect, test, vi } from 'vitest'
import { findWebPage } from './web-pages'

vi.mock('@/config', () => ({
  globalData: {
    apiUrl: 'https://api.zelvora.test/',
    url: 'https://app.zelvora.test/h5',
    originUrl: 'https://zelvora.test',
    protocolUrl: 'https://zelvora.test/terms',
    privacyUrl: 'http://plain.test/privacy',
  },
}))

test.each([
  ['static/serve', 'chat'],
  ['/static/serve', 'chat'],
  ['../../../static/kyc?NEW_ACCESS_TOKEN=x', 'verification'],
  ['static/tradingview', 'outside'],
  ['https://app.zelvora.test/h5/static/kyc?lang=en', 'verification'],
  ['https://zelvora.test/#/anything', 'own'],
  ['HTTPS://ZELVORA.test/a', 'own'],
  ['www.example.com', 'outside'],
  ['https://zelvora.test.example.com/', 'outside'],
  ['https://zelvora.test@example.com/', 'outside'],
  ['https://example.com/static/kyc', 'outside'],
  ['https://zelvora.test:8443/', 'outside'],
  ['http://zelvora.test/', 'outside'],
  ['http://plain.test/privacy', 'outside'],
  ['//zelvora.test/', undefined],
  ['//static/serve', undefined],
  ['static/server', undefined],
  ['../files/serve', undefined],
  ['example.com', undefined],
  ['javascript:alert(1)//https://zelvora.test', undefined],
  ['java\nscript:alert(1)', undefined],
  ['data:text/html,static/serve', undefined],
  ['file:///etc/passwd', undefined],
  ['', undefined],
])('%j is %s', (address, kind) => {
  expect(findWebPage(address)?.kind).toBe(kind)
})
