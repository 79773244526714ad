import { $api } from '@/api'
import { isPractice } from '@/config'
import { pages } from '@/host/pages'
import { handOver } from '@/kit/hand-over'
import { router } from '@/router/router'

/** What browser tests use of the running app, to play a page that hands something on. A released app shows none of it. */
export const inside = {
  api: $api,
  pages,
  records: handOver,
  router,
  askForCheck: async (check: Parameters<typeof import('@/features/security').askForCheck>[0]) =>
    (await import('@/features/security')).askForCheck(check),
}

declare global {
  interface Window {
    inside?: typeof inside
  }
}

if (isPractice) window.inside = inside
