import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { t } from '@/i18n'
import { pathOf, router } from '@/router/router'
import { containerPath } from '@/router/tabs'

/**
 * The order for whose payment the user went to the provider's page. It stays on the phone until the user knows its end,
 * gives it up or signs out; the page's address until it is paid, so that nobody pays twice.
 */
interface FollowedOrder {
  orderId: string
  address?: string
  /** The user is at the provider's page, or has left the app there. */
  isAway?: boolean
  /** Others that were paid before it, newest first, whose end the user doesn't know yet. */
  earlier?: string[]
}

const key = 'banxaUrl'

export const followedOrder = (): FollowedOrder | undefined => {
  const order = storage.get<FollowedOrder>(key)
  return order?.orderId ? order : undefined
}

const isFollowed = (orderId: string) => followedOrder()?.orderId === orderId

/** Whether exactly this order can still be paid from here. */
export const canReturnTo = (orderId: string): boolean => isFollowed(orderId) && Boolean(followedOrder()?.address)

/** One that was paid before it is followed next. */
export function forgetOrder(orderId: string): void {
  if (!isFollowed(orderId)) return
  const [next, ...earlier] = followedOrder()?.earlier ?? []
  storage.set(key, next && { orderId: next, earlier })
}

/** It was paid when its user was told last. */
export const wasPaid = (orderId: string): boolean => isFollowed(orderId) && !followedOrder()?.address

/** Should the payment fail after all, its user hears that too. */
export function markPaid(orderId: string): void {
  const { earlier } = followedOrder() ?? {}
  if (!followedOrder() || isFollowed(orderId)) storage.set(key, { orderId, earlier })
}

/** The buy page is there to tell how the order stands. */
export function comeBack(): void {
  const { isAway, ...order } = followedOrder() ?? {}
  if (isAway) storage.set(key, order)
}

/** For the app's start: who closed or reloaded it at the provider's page finds the buy page. */
export function resumeCheckout(): void {
  const { orderId, isAway } = followedOrder() ?? {}
  const isMeant = [containerPath, pathOf('webView')].includes(pages.top()?.path ?? '')
  if (isAway && isMeant) router.replaceAll({ name: 'buy', params: { orderId } })
}

/** Shows the provider's page, which gets its address as it came. */
export function openCheckout(orderId: string, address: string): void {
  const { orderId: last = '', earlier = [] } = followedOrder() ?? {}
  const paid = wasPaid(last) ? [last, ...earlier] : earlier
  storage.set(key, { orderId, address, isAway: true, earlier: paid })
  const title = `${t('ct.bankCardPurchase')} | Zelvora`
  router.push({ name: 'webView', params: { url: address, type: 'buyFromCard', orderId, title } })
}

export function returnToCheckout(orderId: string): void {
  const address = isFollowed(orderId) && followedOrder()?.address
  if (address) openCheckout(orderId, address)
}
