import { onScopeDispose } from 'vue'
import { slideCaptchaId } from '@/config'
import { getCurrentLanguage } from '@/host/language'
import { closeSlideCaptcha, showSlideCaptcha } from '@/host/slide-captcha'
import { sleep } from '@/lib/timing'

const languages: Record<string, string> = { en: 'en-US', zhhant: 'zh-HK' }

/** Shows a new challenge each time; gives its token once the user has passed it. */
export function useSlideCheck() {
  onScopeDispose(closeSlideCaptcha)
  return async function passSlideCheck(): Promise<string | undefined> {
    closeSlideCaptcha()
    await sleep(150)
    const language = languages[getCurrentLanguage()] ?? 'zh-CN'
    const answer = await showSlideCaptcha({ captchaId: slideCaptchaId, language, timeout: 12_000 })
    return answer.kind === 'success' ? answer.validate : undefined
  }
}
