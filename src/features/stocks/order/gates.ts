import { createHook } from '@/host/hooks'

/** The platform wants the user's identity checked before it takes an order (14300). */
export const identityWanted = createHook()

/** The platform takes no orders from where the user is (14301). */
export const regionRefused = createHook()

/** The platform has something to say about an order that it may have taken (7777). */
export const orderNoted = createHook<[notice: { title: string; desc: string }]>()
