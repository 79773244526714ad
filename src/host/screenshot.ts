import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { createHook } from './hooks'
import { phone } from './phone'
import { hear } from './stand-in'

interface Screenshots {
  addListener(name: 'taken', listener: () => void): Promise<PluginListenerHandle>
}

const taken = createHook()

/** The user took a screenshot. Browsers tell only of the keyboard's key for it. */
export const onScreenshot = taken.add

hear('screenshot', taken.call)
if (phone.isReal) void registerPlugin<Screenshots>('Screenshots').addListener('taken', taken.call)
else addEventListener('keyup', ({ key }) => key === 'PrintScreen' && taken.call())
