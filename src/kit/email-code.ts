import { computed, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { t } from '@/i18n'
import { maskEmail } from '@/lib/texts'
import { useCountdown } from './countdown'
import { type Problems, type RefusalFields, useProblems } from './problems'
import { useSubmit } from './submit'

const waitLength = 60
const helpAfter = 30
const day = 24 * 60 * 60 * 1000
const waitKey = 'verificationCountdown'

/** Times are the phone's: the wait is restored before the platform's clock is known. */
interface StoredWait {
  endTime: number
  email: string
  timestamp: number
}

/** The fields that a refused code is about. */
export type CodeEntry = 'email' | 'code'

type CodeKind = 'LOGIN' | 'REGISTER' | 'SET_PASSWORD' | 'MFA' | 'UPDATE_EMAIL'

interface CodeOperation {
  sends: { email: string; verificationCodeTypeEnum?: CodeKind; validateToken?: string }
  /** 1 when the address has an account already and gets no code to register with. */
  gives: { code: number }
}

declare module '@/api/operations' {
  interface Operations {
    sendMailCaptcha: CodeOperation
    sendEmailCode: CodeOperation
  }
}

export interface EmailCodeOptions {
  email: MaybeRefOrGetter<string>
  /** What the code is for. */
  kind?: CodeKind
  operation?: 'sendMailCaptcha' | 'sendEmailCode'
  /** What the user has to pass first; gives the token that proves it, or nothing. */
  check?: () => Promise<string | undefined>
  /** The form's problems, where refusals show too; without one the code has its own. */
  problems?: Problems<CodeEntry>
  fields?: RefusalFields<CodeEntry>
  /** The wait goes on when the page is opened again, also after the app was closed. */
  keepWait?: boolean
  /** Older pages wait from the asking on, whatever the platform answers. */
  waitsInAnyCase?: boolean
}

/**
 * A code by e-mail, and the minute before another can be asked for.
 * The wait belongs to the address that the code went to: another address needn't wait.
 */
export function useEmailCode({
  email,
  kind,
  operation = 'sendMailCaptcha',
  check,
  problems = useProblems<CodeEntry>(),
  fields = { 11000: 'email', 12000: 'code', 13000: 'code' },
  keepWait = false,
  waitsInAnyCase = false,
}: EmailCodeOptions) {
  const sentTo = ref<string>()
  const wait = useCountdown()
  const wasSent = computed(() => sentTo.value === toValue(email))
  const seconds = computed(() => (wasSent.value ? wait.seconds.value : 0))

  function startWait(address: string): void {
    sentTo.value = address
    wait.start(waitLength)
    const now = Date.now()
    if (keepWait) storage.set(waitKey, { endTime: now + waitLength * 1000, email: address, timestamp: now })
  }

  function restoreWait(): void {
    const stored = storage.get<StoredWait>(waitKey)
    if (!stored?.endTime) return
    const left = Math.ceil((stored.endTime - Date.now()) / 1000)
    const isOther = toValue(email) !== '' && toValue(email) !== stored.email
    if (left <= 0 || isOther) storage.remove(waitKey)
    if (isOther || Date.now() - stored.timestamp >= day) return
    sentTo.value = stored.email
    wait.start(Math.min(waitLength, Math.max(0, left)))
  }

  if (keepWait) {
    restoreWait()
    watch(wait.seconds, left => left === 0 && storage.remove(waitKey))
  }

  const request = useSubmit(async (address: string, validateToken?: string) => {
    const parameters = { email: address, verificationCodeTypeEnum: kind, validateToken }
    if (waitsInAnyCase) startWait(address)
    const reply = await $api[operation](parameters)
    if (!reply) return undefined
    if (reply.code !== 200) problems.showRefusal(reply, fields)
    else if (kind !== 'REGISTER' || reply.result?.code !== 1) startWait(address)
    return reply
  })

  return {
    problems,
    sentTo,
    /** In words. The platform knows whose code it is by the login, also where it tells no address. */
    goesTo: computed(() => maskEmail(toValue(email)) || t('kit.yourEmail')),
    wasSent,
    /** How long another code has to wait; 0 when one can be asked for. */
    seconds,
    busy: request.busy,
    /** Half a minute after the code went out, one that hasn't come is worth a word with customer service. */
    offersHelp: computed(() => wasSent.value && seconds.value <= helpAfter),
    /** Resolves with the platform's answer, or with nothing when none was asked for or none came. */
    async send() {
      const address = toValue(email)
      if (!check) return request.run(address)
      const token = await check()
      return token === undefined ? undefined : request.run(address, token)
    },
  }
}

export type EmailCode = ReturnType<typeof useEmailCode>
