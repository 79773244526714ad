import { ref } from 'vue'
import { $api } from '@/api'
import { globalData } from '@/config'
import { storage } from '@/host/storage'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin, useSession } from '@/store/session'

declare module '@/api/operations' {
  interface Operations {
    getInviteCode: { sends: object; gives: { inviteCode: string } }
  }
}

/** Where the platform's web app registers whoever was invited with a code. */
export const registrationLink = (code: string): string =>
  `${globalData.url}/pages/project/login/register?code=${encodeURIComponent(code)}`

/** The code that somebody was invited with, also when the whole link was pasted. */
export const readInviteCode = (entry: string): string => new URLSearchParams(entry.split('?')[1]).get('code') ?? entry

/** The signed-in user's own code, empty until it is known, and the way to ask for it again. */
export function useOwnInvite() {
  const { isLogin } = useSession()
  // A login that has run out leaves its owner's code behind.
  const code = ref((isLogin && storage.get<string>('inviteCode')) || '')
  const hasFailed = ref(false)

  async function load(): Promise<void> {
    hasFailed.value = false
    const reply = await forThisLogin($api.getInviteCode({}))
    if (reply?.code === 200 && reply.result.inviteCode)
      storage.set('inviteCode', (code.value = reply.result.inviteCode))
    else if (reply) showRefusal(reply)
    hasFailed.value = !code.value
  }
  if (isLogin) void load()
  return { code, hasFailed, load }
}

export const useInviteCode = () => useOwnInvite().code
