import { defineStore } from 'pinia'
import type { GlobalNoticeState } from './records'
import { setters } from './setters'

const emptyNotice = (): GlobalNoticeState => ({
  show: false,
  type: 0,
  title: '',
  subTitle: '',
  link: '',
  linkType: '',
  endTime: '',
  content: '',
  noticePayload: null,
})

const initialState = () => ({
  globalNoticePopup: emptyNotice(),
  /** A sheet is open; the tab bar hides meanwhile. */
  isUPopupOpen: false,
})

export const useNotice = defineStore('notice', {
  state: initialState,
  actions: {
    ...setters<ReturnType<typeof initialState>>()({
      setUPopupOpen: 'isUPopupOpen',
    }),
    /** A record shows or fills the popup; false hides and clears it. */
    setGlobalNoticePopup(notice: boolean | Partial<GlobalNoticeState>) {
      if (notice === false) this.globalNoticePopup = emptyNotice()
      else if (notice === true) this.globalNoticePopup.show = true
      else if (notice && typeof notice === 'object') {
        const known = Object.entries(notice).filter(([field]) => field in this.globalNoticePopup)
        this.globalNoticePopup =
          notice.show === false
            ? emptyNotice()
            : { ...this.globalNoticePopup, ...Object.fromEntries(known), show: true }
      }
    },
  },
})
