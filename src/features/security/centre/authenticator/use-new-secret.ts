import { computed, ref } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { useSubmit } from '@/kit/submit'
import { isOne } from '@/store/records'
import { useSession } from '@/store/session'
import { uncheckedCode, useCheckFirst } from '../../verify/check-first'

interface NewSecret {
  totpUri?: string
  secretExisted?: boolean
}

/** The key that the user can type into the authenticator app instead of scanning the code. */
const secretOf = (totpUri: string) => /[?&]secret=([^&#]*)/.exec(totpUri)?.[1] ?? ''

/**
 * A new secret for the authenticator app, asked for when the page opens. Whoever has bound one already, or signed in
 * some time ago, passes a check first and then comes back to the page named `targetPage`.
 */
export function useNewSecret(targetPage: string, opened?: (secret: NewSecret) => void) {
  const { type } = usePage().options
  const checkFirst = useCheckFirst(targetPage)
  const session = useSession()
  const totpUri = ref('')

  const load = useSubmit(async () => {
    await session.getUserInfo()
    const isBound = isOne(session.userInfo.mfaSet)
    if (isBound && type !== 'updateGoogle') return checkFirst('updateGoogle')
    const reply = await $api.userMfaSetupMfaSecret<NewSecret | null>({})
    if (!reply) return
    if (reply.code === uncheckedCode) return checkFirst(isBound ? 'updateGoogle' : 'verifySet')
    if (reply.code !== 200) return showToast(reply.msg)
    totpUri.value = reply.result?.totpUri ?? ''
    opened?.(reply.result ?? {})
  })
  void load.run()

  return { totpUri, key: computed(() => secretOf(totpUri.value)), isLoading: load.busy, load: () => load.run() }
}

export type OfferedSecret = ReturnType<typeof useNewSecret>
