import { registerPlugin } from '@capacitor/core'
import { phone } from './phone'
import { askPerson, openQuestion } from './questions'
import { play } from './stand-in'

export interface SlideSettings {
  captchaId: string
  language: string
  timeout: number
  /** Pictures for the slider's handle. */
  slider?: string
}

export type SlideAnswer = { kind: 'success'; validate: string } | { kind: 'error'; error: unknown } | { kind: 'closed' }

/** The slide service's own plug-in, which its operator supplies for the phone build under this name. */
interface SlideService {
  initialise(settings: SlideSettings): Promise<void>
  show(): Promise<SlideAnswer>
  destroy(): Promise<void>
}

const service = registerPlugin<SlideService>('SlideCaptcha')

async function showOwn(): Promise<SlideAnswer> {
  const validate = await askPerson('slide', undefined)
  return validate ? { kind: 'success', validate } : { kind: 'closed' }
}

/** Shows a new challenge. Without a service of the platform's, it is the sandbox's own. */
export async function showSlideCaptcha(settings: SlideSettings): Promise<SlideAnswer> {
  try {
    if (!phone.isReal || !settings.captchaId) return await play('slideCaptcha', settings, showOwn)
    await service.initialise(settings)
    return await service.show()
  } catch (error) {
    return { kind: 'error', error }
  }
}

export function closeSlideCaptcha(): void {
  if (openQuestion.value?.kind === 'slide') openQuestion.value.answer()
  if (phone.isReal) service.destroy().catch(() => {})
}
