import { beforeEach, expect, test, vi } from 'vitest'
import { phone } from '@/host/phone'
import { phoneStandIn } from '@/host/stand-in'
import { storage } from '@/host/storage'
import { getChannelId, getChannelIdFromClipboard } from './channel'

const stored = () => storage.get('ZELVO_CHANNEL_ID')
const answer = (envelope: object) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => Response.json(envelope)),
  )

beforeEach(() => {
  phone.isApp = true
  phoneStandIn.answers = {}
})

test.each([
  ['ab12cd', 'ab12cd'],
  ['ab12cde', undefined],
  ['ab-12c', undefined],
  ['ab12c', undefined],
])('the clipboard text %s leaves the code %s', async (text, code) => {
  phoneStandIn.answers.readClipboard = text
  await getChannelIdFromClipboard()
  expect(stored()).toBe(code)
})

test('the platform is asked once, and the clipboard only when it has no code', async () => {
  phoneStandIn.answers.readClipboard = 'CLIP01'
  answer({ code: 200, result: 'AB12CD' })
  await getChannelId()
  expect(stored()).toBe('AB12CD')
  await getChannelId()
  expect(fetch).toHaveBeenCalledOnce()

  storage.remove('ZELVO_CHANNEL_ID')
  answer({ code: 200, result: '' })
  await getChannelId()
  expect(stored()).toBe('CLIP01')
})
