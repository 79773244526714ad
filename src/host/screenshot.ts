import { createHook } from './hooks'
import { hear } from './stand-in'

const taken = createHook()

/** The user took a screenshot. Browsers tell of the keyboard's key for it; a phone needs a plug-in that reports it here. */
export const onScreenshot = taken.add

hear('screenshot', taken.call)
addEventListener('keyup', ({ key }) => key === 'PrintScreen' && taken.call())
