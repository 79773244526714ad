/*
 * Checks what an application sends, and that one missing part is enough to send nothing.
 */
import { expect, test } from 'vitest'
import { createApplication } from './application'

const form = {
  registerEmail: 'lin@example.com',
  name: 'Lin',
  telegram: '@lin',
  email: '',
  links: { telegram: 't.me/lin', x: 'x.com/lin' },
  pictures: ['a.png'],
}

// The form names telegram before x, yet x goes out first, as in `networks`.
test('networks are named in their own order, with what was entered', () => {
  expect(createApplication(form, true)).toMatchObject({
    influenceProof: '[{"key":"x","link":"x.com/lin"},{"key":"telegram","link":"t.me/lin"}]',
    tradeVolumeProof: '["a.png"]',
    applicationSource: 1,
  })
})

// `links` is replaced as a whole, so no network is left.
test.each([{ name: '' }, { telegram: '' }, { links: { x: '' } }, { pictures: [] }, { registerEmail: '' }])(
  'with %j nothing is sent',
  change => expect(createApplication({ ...form, ...change }, false)).toBe(undefined),
)
