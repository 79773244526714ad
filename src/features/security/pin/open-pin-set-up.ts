import { router } from '@/router/router'
import { askForCheck } from '../verify/checks'

/** Leads through a check to where a payment PIN is set, and from there back to the page of that route name. */
export function openPinSetUp(backPage?: string): void {
  askForCheck({ type: 'pinCode', done: () => router.push({ name: 'pinCodeUpdata', params: { backPage } }) })
}
