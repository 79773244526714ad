import { $api, type RequestOptions } from '@/api'
import { t } from '@/i18n'
import { refusalText } from '@/kit/refusal'
import { validateEmail } from '@/lib/texts'
import { readUser } from './read-user'
import type { Payee, UserName } from './records'

/** Whom an entry names, as the platform wants to hear it. */
export function nameUser(entry: string): UserName {
  const user = readUser(entry)
  return validateEmail(user) ? { email: user, frontUid: null } : { email: null, frontUid: user }
}

/** Finds another user of the app by what the payer typed, as `readUser` takes it. Without an answer there is nothing. */
export async function findUser(
  wanted: string,
  options?: RequestOptions,
): Promise<{ user: Payee } | { problem: string } | undefined> {
  if (!wanted) return { problem: t('nt.pleaseEnterTargetAccount') }
  const reply = await $api.getWithdrawDestinationUserInfo(nameUser(wanted), options)
  if (!reply) return undefined
  return reply.code === 200 && reply.result
    ? { user: { ...reply.result, entry: readUser(wanted) } }
    : { problem: refusalText(reply, t('payee.notFound')) }
}
