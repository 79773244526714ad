import { inBrackets } from '@/i18n'
import type { FoundUser } from './records'

type Named = Pick<FoundUser, 'userName' | 'email' | 'uid'>

/** What to call a payee, of whom the platform may know no name. */
export const payeeName = ({ userName, email, uid }: Named): string => userName || email || `ID ${uid}`

/** The same for a confirmation, which tells the address too. */
export const payeeText = (payee: Named): string =>
  payee.userName && payee.email ? inBrackets(payee.userName, payee.email) : payeeName(payee)
