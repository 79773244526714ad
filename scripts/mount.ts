import { createPinia, setActivePinia } from 'pinia'
import { createApp, type VNode } from 'vue'
import { onTestFinished } from 'vitest'

/** Draws what a component shows, as the app does, until the test ends. */
export function mount(draw: () => VNode): { host: HTMLElement; unmount: () => void } {
  const host = document.body.appendChild(document.createElement('div'))
  const pinia = createPinia()
  setActivePinia(pinia)
  const app = createApp(draw).use(pinia)
  app.config.globalProperties.$t = key => key
  app.mount(host)
  let isMounted = true
  const unmount = () => {
    if (isMounted) app.unmount()
    isMounted = false
    host.remove()
  }
  onTestFinished(unmount)
  return { host, unmount }
}
