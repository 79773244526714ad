import { expect, test, vi } from 'vitest'
import { findWebPage } from './web-pages'

vi.mock('@/config', () => ({
  globalData: {
    apiUrl: 'https://api.zelvora.test/',
    url: 'https://app.zelvora.test/h5',
    originUrl: 'https://zelvora.test',
    protocolUrl: 'https://lawyers.test/terms',
    privacyUrl: 'https://zelvora.test/privacy',
  },
  helpFolder: 'https://zelvora.test/hc/',
  verificationPage: 'https://check.zelvora.test/static/kyc.html',
}))

test.each([
  ['static/serve', 'chat'],
  ['/static/serve', 'chat'],
  ['..\\static\\serve', 'chat'],
  ['../../../static/kyc?NEW_ACCESS_TOKEN=x', 'verification'],
  ['static/tradingview', 'outside'],
  ['https://app.zelvora.test/h5/static/kyc?lang=en', 'verification'],
  ['https://app.zelvora.test/h5/static/serve', 'chat'],
  ['https://zelvora.test/#/anything', 'own'],
  ['HTTPS://ZELVORA.test/a', 'own'],
  [' \u0000https:\\\\zelvora.test\\a', 'own'],
  ['https://zelvora.test:443/a', 'own'],
  ['www.example.com', 'outside'],
  [' WWW.example.com', 'outside'],
  ['https://zelvora.test.example.com/', 'outside'],
  ['https://zelvora.test./', 'outside'],
  ['https://zelvora.test@example.com/', 'outside'],
  ['https://lin:secret@zelvora.test/', 'outside'],
  ['https://example.com\\@zelvora.test/', 'outside'],
  ['https://example.com/static/kyc', 'outside'],
  ['https://zelvora.test:8443/', 'outside'],
  ['http://zelvora.test/', 'outside'],
  ['https://lawyers.test/terms', 'outside'],
  ['https://zelvora.test/hc/en-001#bank', 'outside'],
  ['https://zelvora.test/hc?lang=en', 'outside'],
  ['https://zelvora.test/hc/static/serve', 'outside'],
  ['https://zelvora.test//HC/en-001', 'outside'],
  ['https://zelvora.test/hc-news', 'own'],
  ['HTTP:static/serve', 'outside'],
  // Nothing that a server could take for a page with other people's scripts is the platform's own.
  ['https://app.zelvora.test/h5/static/%6byc.html', 'outside'],
  ['https://app.zelvora.test/h5/%73tatic/kyc', 'outside'],
  ['https://app.zelvora.test/h5/a%2f%2f..%2fstatic/kyc', 'outside'],
  ['https://app.zelvora.test/h5/x;/kyc.html', 'outside'],
  ['https://app.zelvora.test/h5/STATIC/Kyc.html', 'outside'],
  ['https://app.zelvora.test/h5/static./kyc.html', 'outside'],
  ['https://app.zelvora.test/h5/static/kyc.html/', 'outside'],
  ['https://app.zelvora.test/h5/a/%2e%2e/static//serve.html', 'outside'],
  ['//zelvora.test/', undefined],
  ['\\\\zelvora.test/', undefined],
  ['/\t/zelvora.test/static/serve', undefined],
  ['//static/serve', undefined],
  ['static/server', undefined],
  ['static/%73erve', undefined],
  ['../files/serve', undefined],
  ['example.com', undefined],
  ['javascript:alert(1)//https://zelvora.test', undefined],
  [' JavaScript:alert(1)', undefined],
  ['java\nscript:alert(1)', undefined],
  ['data:text/html,static/serve', undefined],
  ['blob:https://zelvora.test/static/serve', undefined],
  ['file:///etc/passwd', undefined],
  ['', undefined],
])('%j is %s', (address, kind) => {
  expect(findWebPage(address)?.kind).toBe(kind)
})

test.each([
  ['HTTPS:\\\\Example.com\\a b', 'https://example.com/a%20b'],
  ['../../../static/serve?a=1#b', `${document.baseURI}static/serve.html?a=1#b`],
  ['static/kyc?lang=en', 'https://check.zelvora.test/static/kyc.html?lang=en'],
  ['https://app.zelvora.test/h5/static/kyc?lang=en', 'https://check.zelvora.test/static/kyc.html?lang=en'],
])('%j is opened as %s', (text, address) => {
  expect(findWebPage(text)?.address).toBe(address)
})
