import { computed } from 'vue'
import { $api } from '@/api'
import { globalData } from '@/config'
import { useLoaded } from '@/kit/loaded'

declare module '@/api/operations' {
  interface Operations {
    getInviteCode: { sends: object; gives: { inviteCode: string } }
    /** The code with which a user invites friends, whom the platform pays for. */
    getDefaultShareLink: { sends: object; gives: { code: string } | null }
  }
}

/** What a poster invites with. */
export interface Invitation {
  code: string
  link: string
}

/** Where the platform's web app registers whoever was invited with a code. */
export const registrationLink = (code: string): string =>
  `${globalData.url}/pages/project/login/register?code=${encodeURIComponent(code)}`

/** Where the platform's site registers a partner's friends. */
export const partnerLink = (code: string): string =>
  `${globalData.originUrl}/agent/signup/?code=${encodeURIComponent(code)}`

/** The code that a friend has to come with for the user to be paid. */
export function useShareCode() {
  const shared = useLoaded((_, options) => $api.getDefaultShareLink({}, options))
  return { code: computed(() => shared.answer.value?.code ?? ''), shared }
}

/** The code that somebody was invited with, also when the whole link was pasted. */
export const readInviteCode = (entry: string): string => new URLSearchParams(entry.split('?')[1]).get('code') ?? entry

/** The code on pictures of a user's trades, empty until it is known. */
export function useInviteCode() {
  const own = useLoaded((_, options) => $api.getInviteCode({}, options))
  return computed(() => own.answer.value?.inviteCode ?? '')
}
