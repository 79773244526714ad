import { computed, ref } from 'vue'
import { $api } from '@/api'
import { pages } from '@/host/pages'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { isOne } from '@/store/records'
import { useSession } from '@/store/session'

interface NewSecret {
  totpUri?: string
  secretExisted?: boolean
}

/** The key that the user can type into the authenticator app instead of scanning the code. */
const secretOf = (totpUri: string) => /[?&]secret=([^&#]*)/.exec(totpUri)?.[1] ?? ''

/**
 * A new secret for the authenticator app, asked for when the page opens. Whoever has bound one already passes
 * a check first and then comes back to the page named `targetPage`.
 */
export function useNewSecret(targetPage: string, opened?: (secret: NewSecret) => void) {
  const page = usePage()
  const session = useSession()
  const totpUri = ref('')

  const load = useSubmit(async () => {
    await session.getUserInfo()
    if (isOne(session.userInfo.mfaSet) && page.options.type !== 'updateGoogle') {
      const params = { targetPage, type: 'updateGoogle' }
      if (pages.top()?.id === page.id) router.replace({ name: 'securityVerify', params })
      return
    }
    const reply = await $api.userMfaSetupMfaSecret<NewSecret | null>({})
    if (!reply) return
    if (Number(reply.code) !== 200) return showToast(reply.msg)
    totpUri.value = reply.result?.totpUri ?? ''
    opened?.(reply.result ?? {})
  })
  void load.run()

  return { totpUri, key: computed(() => secretOf(totpUri.value)), isLoading: load.busy, load: () => load.run() }
}

export type OfferedSecret = ReturnType<typeof useNewSecret>
