import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import WebFrame from '@/ui/page/WebFrame.vue'
import { mount } from '../../../../scripts/mount'
import { ownDocument } from './agreement'

vi.mock('@/config', async original => ({
  ...(await original<typeof import('@/config')>()),
  globalData: {
    apiUrl: `${location.origin}/blockchain/`,
    url: `${location.origin}/h5`,
    originUrl: 'https://zelvora.test',
    protocolUrl: 'https://zelvora.test/link/#/pages/index/userAgreement',
    privacyUrl: 'https://lawyers.test/privacy',
  },
}))

test.each([
  ['https://zelvora.test/link/#/pages/index/privacyAgreement', true],
  ['https://zelvora.test/link/#/pages/index/userPrivacyAgreementIos', true],
  ['https://lawyers.test/privacy', true],
  ['https://lawyers.test/', false],
  ['http://zelvora.test/link/', false],
  ['https://zelvora.test.example.com/link/', false],
  ['https://zelvora.test@example.com/', false],
  ['javascript:alert(document.domain)', false],
  ['data:text/html,<h1>Terms</h1>', false],
  ['static/serve', false],
  ['', false],
])('%j is shown: %s', (link, isShown) => {
  expect(ownDocument(link)?.address).toBe(isShown ? link : undefined)
})

test('a document of the app’s own origin can’t read the app’s storage', () => {
  const { host } = mount(() => h(WebFrame, { page: ownDocument(`${location.origin}/link/`), name: 'Terms' }))
  expect(host.querySelector('iframe')?.getAttribute('sandbox')).toMatch(/scripts(?!.*same-origin)/)
})
