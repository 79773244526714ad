import { shallowRef } from 'vue'
import { slidePage } from '@/config'
import { play } from './stand-in'

export interface SlideSettings {
  captchaId: string
  language: string
  timeout: number
}

/** The token of a passed challenge, which the platform asks for. */
export type SlideAnswer = { kind: 'success'; validate: string } | { kind: 'closed' }

interface Challenge {
  /** A page of whoever runs the check. */
  address: string
  end(token?: string): void
}

/** The challenge on screen; the app's root shows it. */
export const openChallenge = shallowRef<Challenge>()

const showPage = (address: string) =>
  new Promise<SlideAnswer>(resolve => {
    openChallenge.value = {
      address,
      end(token) {
        openChallenge.value = undefined
        resolve(token ? { kind: 'success', validate: token } : { kind: 'closed' })
      },
    }
  })

export function closeSlideCaptcha(): void {
  openChallenge.value?.end()
}

export function showSlideCaptcha(settings: SlideSettings): Promise<SlideAnswer> {
  const { captchaId: id, language, timeout } = settings
  const query = new URLSearchParams({ id, language, timeout: String(timeout) })
  return play('slideCaptcha', settings, () => showPage(`${slidePage}?${query}`))
}
