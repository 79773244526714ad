import { $api } from '@/api'
import { phone } from '@/host/phone'
import { router } from '@/router/router'
import { isOne, type UserInfo } from '@/store/records'

/** A platform that doesn't answer keeps nobody from the app. */
const patience = 5000

/** Opens the app; an iPhone's owner without face sign-in hears about it first. */
export async function handleLoginSuccess(): Promise<void> {
  const user =
    phone.platform === 'ios'
      ? await $api.getUserInfo<UserInfo>({}, { signal: AbortSignal.timeout(patience) })
      : undefined
  const offersFace = user?.code === 200 && !isOne(user.result.faceId)
  router.replaceAll({ name: offersFace ? 'faceIdGuide' : 'index' })
}
