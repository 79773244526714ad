import { storage } from '@/host/storage'
import { t } from '@/i18n'
import { router } from '@/router/router'

/** An order whose payment was begun. It stays on the phone until it is paid, given up, or its user signs out. */
interface OpenCheckout {
  orderId: string
  address: string
}

const key = 'banxaUrl'

const read = () => storage.get<Partial<OpenCheckout>>(key)

export const rememberCheckout = (checkout: OpenCheckout): void => storage.set(key, checkout)

/** The order whose payment was begun last. */
export const openOrderId = (): string | undefined => read()?.orderId

/** Whether the provider's page for exactly this order is known. */
export const canReturnTo = (orderId: string): boolean => Boolean(orderId) && read()?.orderId === orderId

export function forgetCheckout(orderId: string): void {
  if (canReturnTo(orderId)) storage.remove(key)
}

/** Shows the provider's page for the order, in whose hands the address stays as it came. */
export function openCheckout(orderId: string): void {
  const url = canReturnTo(orderId) && read()?.address
  if (!url) return
  const title = `${t('ct.bankCardPurchase')} | Zelvora`
  router.push({ name: 'webView', params: { url, type: 'buyFromCard', orderId, title } })
}
