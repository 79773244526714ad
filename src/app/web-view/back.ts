import { type PageOptions, pages } from '@/host/pages'
import { router } from '@/router/router'
import { containerPath } from '@/router/tabs'

/** Where going back leads from a web page that was opened for a purpose. */
const ways: Record<string, (options: PageOptions) => void> = {
  buyFromCard: ({ orderId }) => router.replaceAll({ name: 'buy', params: { orderId } }),
  c2cMerchantApply: () => router.replace({ name: 'bindMerchant' }),
  /** The verification centre takes the place of the page beneath, but never that of the tabs. */
  advancedAuth() {
    pages.close()
    const isOnTabs = pages.top()?.path === containerPath
    router[isOnTabs ? 'push' : 'replace']({ name: 'realNameHigh' })
  },
}

/** Tells whether it took care of going back. */
export function goBackFromWebPage(options: PageOptions): boolean {
  const way = ways[options.type ?? '']
  way?.(options)
  return way !== undefined
}
