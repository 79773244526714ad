import type { NavTarget } from '@/router/pages'
import { router } from '@/router/router'

/** Nobody who signs in much later still means the page. */
const longest = 10 * 60_000

let wanted: { page: NavTarget; at: number } | undefined

/** Lets the user sign in, and then go on with a page that needs it. */
export function signInFor(page: NavTarget): void {
  wanted = { page, at: Date.now() }
  router.push({ name: 'login' })
}

/** Opens that page above the one that is there after signing in. */
export function goOnAfterSignIn(): void {
  if (wanted && Date.now() - wanted.at < longest) router.push(wanted.page)
  wanted = undefined
}
