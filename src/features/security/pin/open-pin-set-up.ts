import type { RouteName } from '@/router/pages'
import { router } from '@/router/router'
import { askForCheck } from '../verify/checks'

/**
 * Leads through a check to where a payment PIN is set, and from there back to the page of that route name. `notice` tells
 * somebody who didn't ask for it why.
 */
export function openPinSetUp(backPage?: RouteName, notice?: string): void {
  askForCheck({ type: 'pinCode', notice, done: () => router.push({ name: 'pinCodeUpdata', params: { backPage } }) })
}
