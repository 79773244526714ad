import type { PagedResult } from '@/api'
import type { NoticeLink } from '@/kit/notice-link'

/**
 * What the platform tells one user.
 * @told
 */
export interface InnerMessage {
  id: string
  read: boolean
  msgInnerInfo?: MessageText
  /** In seconds. */
  ct?: number
}

/** @told */
interface MessageText {
  title?: string
  content?: string
}

/**
 * What it tells everybody.
 * @told
 */
export interface NoticeSummary extends NoticeLink {
  noticeNo: string
  name: string
  subName?: string
  image?: string
  /** In seconds. */
  sendTime?: number
}

/** @told */
interface NoticeText {
  name?: string
  content?: string
  detail?: string
}

declare module '@/api/operations' {
  interface Operations {
    innerMsg: {
      sends: { pageNum: number; pageSize: number; lg: string }
      gives: PagedResult<InnerMessage> | null
    }
    innerMsgread: { sends: { msgId: string }; gives: null }
    noticeList: {
      sends: { pageNum: number; pageSize: number; read: 1 }
      gives: PagedResult<NoticeSummary> | null
    }
    noticeDetail: { sends: { noticeNo: string }; gives: NoticeText | null }
  }
}

/**
 * A banner of the platform, or an announcement in the form of one.
 * @told
 */
export interface PublishedBanner {
  id?: number | string
  title?: string
  image?: string
  link: string
  /** 0 leads nowhere. */
  linkType?: number
  needLogin?: boolean
  /** In seconds. */
  publishTime?: number
}
