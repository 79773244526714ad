import { t } from '@/i18n'
import { platformName, type TransferRequest } from './transfer'

/** At the platform an account is known by its owner, elsewhere by its number. */
const accountLabel = (name: string) =>
  t(name === platformName ? 'convertStock.accountNameLabel' : 'convertStock.accountNo')

/** Exactly what is sent, as its two sides. */
export const sidesOf = ({ fromName, fromAccount, toName, toAccount }: TransferRequest) => [
  { title: t('convertStock.partyInfo'), name: fromName, label: accountLabel(fromName), account: fromAccount },
  { title: t('convertStock.receiverInfo'), name: toName, label: accountLabel(toName), account: toAccount },
]

/** The same in short. */
export const sideRows = (request: TransferRequest) =>
  sidesOf(request).map(({ title, name, account }) => ({ label: title, value: `${name} · ${account}` }))
