import { onScopeDispose } from 'vue'
import { createHook, type Hook } from '@/host/hooks'
import { usePlace } from '@/kit/place'
import type { Side } from '@/market/contracts/records'

// What may stand between the press of an order button and the order: the form says so, the trade screen leads through it.

/** The risk disclosure, or what follows it, is missing. */
export const disclosureNeeded = createHook()

/** Where the user is, orders on that side are taken only without leverage. */
export const leverageRestricted = createHook<[side: Side]>()

/** The screen has set what was wrong: the form looks at the order as if the button of that side were pressed again. */
export const pressAgain = createHook<[side: Side]>()

/** For setup. Two trade screens may lie in the stack; only the one that the user sees is meant. */
export function onGate<Details extends unknown[]>(gate: Hook<Details>, act: (...details: Details) => unknown): void {
  const { isOnTop } = usePlace()
  onScopeDispose(gate.add((...details) => isOnTop() && act(...details)))
}
