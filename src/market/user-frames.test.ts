/*
 * Checks that a new notice replaces the earlier one whole, by feeding a frame straight to the
 * handler that `followUserFrames` registers.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { useNotice } from '@/store/notice'
import { onFrame } from './feed'
import type { MarketSocketFrame } from './frames'
import { followUserFrames } from './user-frames'

// The mock opens no connection and records its calls, from which the handler is read back below.
vi.mock('./feed', () => ({ onFrame: vi.fn(), renewConnection: vi.fn(), holdPulse: vi.fn() }))

it('shows a notice without the link of the one whose place it takes', () => {
  setActivePinia(createPinia())
  followUserFrames()
  const receive = vi.mocked(onFrame).mock.lastCall![0] as (frame: MarketSocketFrame) => void
  useNotice().setGlobalNoticePopup({ type: 4, content: 'old', noticePayload: { linkType: 20, link: 'https://x.io' } })
  // This frame carries neither content nor link, so the old ones vanish only because `showNotices`
  // resets both.
  receive({ channel: 'user_notice_1_en-US', list: [{ type: 2, title: '1' }] } as unknown as MarketSocketFrame)
  expect(useNotice().globalNoticePopup).toMatchObject({ show: true, type: 2, content: '', noticePayload: null })
})
