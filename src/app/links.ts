import { pages } from '@/host/pages'

/** What a link from outside may open: a page of the app, with the options that may pass. */
export function linkedAddress(address: string): string | undefined {
  return pages.has(address) ? address : undefined
}
