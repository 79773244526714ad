import { reactive } from 'vue'
import { type EmailCodeOptions, useEmailCode } from '@/kit/email-code'
import { findEmailProblem, useProblems } from '@/kit/problems'
import { codeRefusals, type SignInField } from '../refusals'
import { useSlideCheck } from '../slide-check'

interface EntryOptions {
  kind: EmailCodeOptions['kind']
  email?: string
  /** The wait for another code, and its address, are there again when the page is opened anew. */
  keepWait?: boolean
}

/** An e-mail address and the code that proves it, with what is wrong about either. */
export function useEmailEntry({ kind, email = '', keepWait }: EntryOptions) {
  const typed = reactive({ email, verificationCode: '' })
  const problems = useProblems<SignInField>()
  const sending = useEmailCode({
    email: () => typed.email,
    kind,
    check: useSlideCheck(),
    problems,
    fields: codeRefusals,
    keepWait,
  })
  typed.email ||= sending.sentTo.value ?? ''

  /** True when the address can be sent; else the field says what is wrong. */
  function checkEmail(): boolean {
    const problem = findEmailProblem(typed.email)
    if (problem) problems.raise('email', problem)
    return !problem
  }

  return {
    typed,
    problems,
    sending,
    checkEmail,
    getVerificationCode: async () => (checkEmail() ? sending.send() : undefined),
  }
}

export type EmailEntry = ReturnType<typeof useEmailEntry>
