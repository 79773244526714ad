import { computed, ref } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { pages } from '@/host/pages'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { uncheckedCode } from '../../verify/check-first'
import { askForCheck } from '../../verify/checks'
import type { NewSecret } from './records'

/** The key that the user can type into the authenticator app instead of scanning the code. */
const secretOf = (totpUri: string) => /[?&]secret=([^&#]*)/.exec(totpUri)?.[1] ?? ''

/**
 * A new secret for the authenticator app, asked for when the page opens. It takes a check. Where none has led here, or too
 * long ago, the page, whose route is `name`, makes way for one and then opens anew.
 */
export function useNewSecret(name: 'googleStep' | '2FA', opened?: (secret: NewSecret) => void) {
  /** The check that was passed: no link can say so. */
  const { type } = usePage().options
  const { isOnTop } = usePlace()
  const session = useSession()
  const totpUri = ref('')

  function checkFirst(type: 'updateGoogle' | 'verifySet'): void {
    if (!isOnTop()) return
    pages.close()
    askForCheck({ type, startsAt: { name }, done: () => router.push({ name, params: { type } }) })
  }

  async function findCheck(): Promise<void> {
    await session.getUserInfo()
    if (session.isUserKnown) checkFirst(session.userInfo.mfaSet ? 'updateGoogle' : 'verifySet')
  }

  const load = useSubmit(async () => {
    if (!type) return findCheck()
    const reply = await $api.userMfaSetupMfaSecret()
    if (!reply) return
    if (reply.code === uncheckedCode) return findCheck()
    if (reply.code !== 200) return showRefusal(reply)
    // Only the platform knows for sure: the user's record may be older than the binding.
    if (reply.result.secretExisted && type !== 'updateGoogle') return checkFirst('updateGoogle')
    totpUri.value = reply.result.totpUri
    opened?.(reply.result)
  })
  void load.run()

  return { totpUri, key: computed(() => secretOf(totpUri.value)), isLoading: load.busy, load: () => load.run() }
}

export type OfferedSecret = ReturnType<typeof useNewSecret>
