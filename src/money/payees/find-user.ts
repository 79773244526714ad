import { $api } from '@/api'
import { t } from '@/i18n'
import { refusalText } from '@/kit/refusal'
import { validateEmail } from '@/lib/texts'
import type { FoundUser } from './records'

/** Finds another user of the app by what the payer typed, e-mail or user id. Without an answer there is nothing. */
export async function findUser(wanted: string): Promise<{ user: FoundUser } | { problem: string } | undefined> {
  if (!wanted) return { problem: t('nt.pleaseEnterTargetAccount') }
  const isEmail = validateEmail(wanted)
  const reply = await $api.getWithdrawDestinationUserInfo({
    email: isEmail ? wanted : null,
    frontUid: isEmail ? null : wanted,
  })
  if (!reply) return undefined
  return reply.code === 200 && reply.result
    ? { user: reply.result }
    : { problem: refusalText(reply, t('payee.notFound')) }
}
