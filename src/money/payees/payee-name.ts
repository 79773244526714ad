import { inBrackets } from '@/i18n'
import type { Payee } from './records'

type Named = Pick<Payee, 'userName' | 'email' | 'entry'>

/** What to call a payee, of whom the platform may know no name. */
export const payeeName = ({ userName, email, entry }: Named): string => userName || email || entry

/** The same for a confirmation, which tells the address too. */
export const payeeText = (payee: Named): string =>
  payee.userName && payee.email ? inBrackets(payee.userName, payee.email) : payeeName(payee)
