import { isPractice } from '@/config'
import { phone } from './phone'

interface Request {
  service: string
  details: unknown
}

const listeners = new Map<string, (detail: never) => void>()

/**
 * Plays the phone's services where there are none. In practice it remembers what it was asked, and answers as it was
 * told; where users have real secrets it does neither.
 */
export const phoneStandIn = {
  calls: [] as Request[],
  /** Answers by service; an Error makes the service fail. Without one it does what the browser can. */
  answers: {} as Record<string, unknown>,
  /** Makes something happen to the phone: a screenshot, a link from another app, a keyboard of some height. */
  happen(event: string, detail?: unknown): void {
    listeners.get(event)?.(detail as never)
  },
}

export function note(service: string, details?: unknown): void {
  if (!isPractice) return
  phoneStandIn.calls.push({ service, details })
  if (phoneStandIn.calls.length > 1000) phoneStandIn.calls.shift()
}

export async function play<Answer>(service: string, details: unknown, usual: () => Answer | Promise<Answer>) {
  note(service, details)
  const told = phoneStandIn.answers[service]
  if (told instanceof Error) throw told
  return told === undefined ? usual() : (told as Answer)
}

export function hear<Detail = void>(event: string, listener: (detail: Detail) => void): void {
  listeners.set(event, listener)
}

declare global {
  interface Window {
    phoneStandIn?: typeof phoneStandIn
  }
}

if (isPractice && !phone.isReal) window.phoneStandIn = phoneStandIn
