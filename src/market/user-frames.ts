import { isSet } from '@/api/answers'
import { readFrame } from '@/api'
import { listen } from '@/host/events'
import { appEvents } from '@/host/lifecycle'
import { pages } from '@/host/pages'
import { useContract } from '@/market/contracts/contract'
import { useNotice } from '@/store/notice'
import { type GlobalNoticeState } from '@/store/records'
import { useSession } from '@/store/session'
import { useSettings } from '@/store/settings'
import { watch } from 'vue'
import { holdPulse, onFrame, renewConnection } from './feed'
import type { MarketSocketFrame } from './frames'

const shownFields = ['type', 'title', 'subTitle', 'link', 'linkType', 'endTime'] as const

function showNotices(frame: MarketSocketFrame): void {
  useSession().changeMsgBoolean(isSet(frame.isUnRead))
  const [notice] = (frame.list ?? []) as Partial<GlobalNoticeState>[]
  if (!notice) return
  const fields = shownFields.map(field => [field, notice[field] || ''])
  // The notice that it takes the place of leaves neither its text nor its link behind.
  useNotice().setGlobalNoticePopup({ content: '', noticePayload: null, ...Object.fromEntries(fields) })
}

/** What the platform tells the user, for as long as the app runs; each login and language has its own channels. */
export function followUserFrames(): void {
  onFrame(frame => {
    if (frame.channel?.startsWith('user_notice_')) showNotices(frame)
    if (frame.type === 'contract-experience-gold-reminder') {
      useContract().trialReminder = readFrame('trialReminder', frame.data)
    }
  })
  listen('update_login_status', renewConnection)
  const [session, settings] = [useSession(), useSettings()]
  const heed = () => holdPulse(session.isLogin && !pages.inBackground)
  watch(() => session.isLogin, heed, { immediate: true })
  appEvents.onShow(heed)
  appEvents.onHide(heed)
  watch(() => settings.lang.lang, renewConnection)
  // A phone that comes from one network to another may not notice for minutes that the old connection is dead.
  addEventListener('online', renewConnection)
}
