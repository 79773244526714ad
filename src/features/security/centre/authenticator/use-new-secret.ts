import { computed, ref } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { usePlace } from '@/kit/place'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { isOne } from '@/store/records'
import { useSession } from '@/store/session'
import type { VerifyType } from '../../verify/params'

interface NewSecret {
  totpUri?: string
  secretExisted?: boolean
}

/** The platform's word for a request that needs a check first. */
const uncheckedCode = 16000

/** The key that the user can type into the authenticator app instead of scanning the code. */
const secretOf = (totpUri: string) => /[?&]secret=([^&#]*)/.exec(totpUri)?.[1] ?? ''

/**
 * A new secret for the authenticator app, asked for when the page opens. Whoever has bound one already, or signed in
 * some time ago, passes a check first and then comes back to the page named `targetPage`.
 */
export function useNewSecret(targetPage: string, opened?: (secret: NewSecret) => void) {
  const { type } = usePage().options
  const { isOnTop } = usePlace()
  const session = useSession()
  const totpUri = ref('')

  function passCheckFirst(reason: VerifyType): void {
    if (isOnTop()) router.replace({ name: 'securityVerify', params: { targetPage, type: reason } })
  }

  const load = useSubmit(async () => {
    await session.getUserInfo()
    const isBound = isOne(session.userInfo.mfaSet)
    if (isBound && type !== 'updateGoogle') return passCheckFirst('updateGoogle')
    const reply = await $api.userMfaSetupMfaSecret<NewSecret | null>({})
    if (!reply) return
    if (reply.code === uncheckedCode) return passCheckFirst(isBound ? 'updateGoogle' : 'verifySet')
    if (reply.code !== 200) return showToast(reply.msg)
    totpUri.value = reply.result?.totpUri ?? ''
    opened?.(reply.result ?? {})
  })
  void load.run()

  return { totpUri, key: computed(() => secretOf(totpUri.value)), isLoading: load.busy, load: () => load.run() }
}

export type OfferedSecret = ReturnType<typeof useNewSecret>
