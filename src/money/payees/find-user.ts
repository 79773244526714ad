import { $api } from '@/api'
import { t } from '@/i18n'
import { refusalText } from '@/kit/refusal'
import { validateEmail } from '@/lib/texts'
import type { Payee, UserName } from './records'

/** Whom an entry names, as the platform wants to hear it. */
export const nameUser = (entry: string): UserName =>
  validateEmail(entry) ? { email: entry, frontUid: null } : { email: null, frontUid: entry }

/** Finds another user of the app by what the payer typed, e-mail or user id. Without an answer there is nothing. */
export async function findUser(wanted: string): Promise<{ user: Payee } | { problem: string } | undefined> {
  if (!wanted) return { problem: t('nt.pleaseEnterTargetAccount') }
  const reply = await $api.getWithdrawDestinationUserInfo(nameUser(wanted))
  if (!reply) return undefined
  return reply.code === 200 && reply.result
    ? { user: { ...reply.result, entry: wanted } }
    : { problem: refusalText(reply, t('payee.notFound')) }
}
