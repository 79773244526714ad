import { t } from '@/i18n'
import { validateEmail } from '@/lib/texts'
import type { FoundUser } from '@/money/payees/records'
import type { AddressBookChange } from './records'

/** Another user, named by e-mail or by user id. */
export interface NewPayee {
  by: 'email' | 'uid'
  account: string
  name: string
}

export interface FoundPayee extends NewPayee {
  user: FoundUser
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

/** What saves them. */
export function addPayees(payees: FoundPayee[]): AddressBookChange {
  const saved = payees.map(({ by, account, name, user }) => ({
    token: by === 'email' ? account : '',
    frontUid: by === 'uid' ? user.uid : '',
    addressName: name,
  }))
  return { type: 3, infoExtra: JSON.stringify(saved) }
}
