import { pages } from '@/host/pages'
import type { RouteName } from '@/router/pages'
import { router } from '@/router/router'
import { askForCheck } from '../verify/checks'

/**
 * Leads through a check to where a payment PIN is set, and from there back to the page of that route name. `notice` tells
 * somebody who didn't ask for it why.
 */
export function openPinSetUp(backPage?: RouteName, notice?: string): void {
  // Should the app be loaded anew meanwhile, that page has to be opened again: that of an order needs its number.
  const backOptions = backPage && JSON.stringify(pages.top()?.options)
  const params = { backPage, backOptions }
  askForCheck({ type: 'pinCode', notice, done: () => router.push({ name: 'pinCodeUpdata', params }) })
}
