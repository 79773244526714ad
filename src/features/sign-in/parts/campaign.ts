import { pages } from '@/host/pages'
import { getChannelIdFromClipboard } from '@/kit/channel'
import { routeAt } from '@/router/router'

/**
 * Wherever sign-in begins, the link that brought the user may have left its campaign's code. The phone may ask its owner
 * before the clipboard is read, so a page that the other one leads to doesn't do it again.
 */
export function findCampaign(): void {
  const before = routeAt(`/${pages.stack.at(-2)?.path}`)?.name
  if (before !== 'login' && before !== 'register') void getChannelIdFromClipboard()
}
