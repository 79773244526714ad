import { t, type TextKey } from '@/i18n'

/** What the user has to do first, in words for the button that waits for it: the first of these that isn't done. */
export function firstMissing(...steps: [isDone: unknown, text: TextKey][]): string | undefined {
  const next = steps.find(([isDone]) => !isDone)
  return next && t(next[1])
}
