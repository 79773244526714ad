import { openOutside } from '@/host/outside'
import { followLink } from '@/router/links'
import { router } from '@/router/router'

/** What the link of a notice or an announcement is; any other number means that it has none. */
export enum NoticeLinkType {
  Web = 20,
  Page = 30,
  Notice = 40,
}

/** @told */
export interface NoticeLink {
  linkType?: number | string
  /** A web address, a page of the app, or the number of a notice. */
  link?: string
  title?: string
}

/** Links of the platform's own notices; a page that the app doesn't know leaves the user where he is. */
export function followNoticeLink({ linkType, link = '', title = '' }: NoticeLink): void {
  const type = Number(linkType)
  if (type === NoticeLinkType.Web) void openOutside(/^www\./i.test(link) ? `https://${link}` : link)
  else if (type === NoticeLinkType.Page) followLink(link)
  else if (type === NoticeLinkType.Notice) router.push({ name: 'officialDetail', params: { id: link, title } })
}
