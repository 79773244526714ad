import { t } from '@/i18n'
import { validateEmail } from '@/lib/texts'
import { nameUser } from '@/money/payees/find-user'
import type { Payee } from '@/money/payees/records'
import type { AddressBookChange } from './records'

/** Another user, named by e-mail or by user id. */
export interface NewPayee {
  by: 'email' | 'uid'
  account: string
  name: string
}

export interface FoundPayee extends NewPayee {
  user: Payee
}

export const blankPayee: NewPayee = { by: 'email', account: '', name: '' }

const isSame = (one: NewPayee, other: NewPayee): boolean =>
  one.by === other.by && one.account.toLowerCase() === other.account.toLowerCase()

/** What is wrong with each payee before anybody is asked, in their order. */
export function findPayeeProblems(payees: NewPayee[]): (string | undefined)[] {
  return payees.map((payee, index) => {
    const { account } = payee
    if (!account) return t('nt.pleaseEnterValidEmailOrUID')
    if (payee.by === 'email' && !validateEmail(account)) return t('addresses.emailWrong')
    return payees.findIndex(other => isSame(other, payee)) < index ? t('nt.cannotAddDuplicate') : undefined
  })
}

/** What saves them, each by what found them. */
export function addPayees(payees: FoundPayee[]): AddressBookChange {
  const saved = payees.map(({ name, user }) => {
    const { email, frontUid } = nameUser(user.entry)
    return { token: email ?? '', frontUid: frontUid ?? '', addressName: name }
  })
  return { type: 3, infoExtra: JSON.stringify(saved) }
}
