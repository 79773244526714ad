import type { TextKey } from '@/i18n'
import type { C2CCadPayEntry, C2CPayInfo, C2CPayMethodForm, C2CPayStats, PayType } from '../records'

/** One way in which a buyer pays a seller; names are keys of texts. */
export interface C2CPayMethod {
  id: PayType
  name: TextKey
  /** The app or channel in which the payer pays. */
  appName: TextKey
  abbr: TextKey
  color: string
  currency: 'CNY' | 'CAD'
}

type Names = [name: TextKey, appName?: TextKey, abbr?: TextKey]

const method = (
  id: PayType,
  currency: 'CNY' | 'CAD',
  color: string,
  [name, appName = name, abbr = appName]: Names,
): C2CPayMethod => ({ id, name, appName, abbr, color, currency })

const bankNames = (name: TextKey): Names => [name, 'ct.mobileBankingApp', 'ct.bankCard']

/** In the order in which screens list them. */
export const payMethods: C2CPayMethod[] = [
  method(1, 'CNY', '#08B819', ['ct.weChatPay', 'ct.weChat']),
  method(2, 'CNY', '#2377F5', ['ct.alipayPayment', 'ct.alipay']),
  method(3, 'CNY', '#FF82A3', bankNames('ct.bankCardPayment')),
  method(11, 'CAD', '#FF82A3', bankNames('ct.bankCard')),
  method(12, 'CAD', '#FFB92A', ['ct.Interac']),
  method(13, 'CAD', '#08B819', ['ct.Payoneer']),
  method(14, 'CAD', '#2377F5', ['ct.Airtm']),
  method(15, 'CAD', '#E4571C', ['ct.Revolut']),
  method(16, 'CAD', '#7633FF', ['ct.Paysend']),
]

export const payMethodOf = (type: number): C2CPayMethod | undefined => payMethods.find(({ id }) => id === type)

/** Whether the user can be paid in that way. A card without the name of its branch counts too. */
export function isPayTypeSaved(info: C2CPayInfo, type: PayType): boolean {
  const accounts: Partial<Record<PayType, string | undefined>> = {
    1: info.accountWx,
    2: info.accountZfb,
    3: info.bankCode,
  }
  if (type <= 3) return Boolean(accounts[type]?.trim())
  return (info.payInfoListForCan ?? []).some(({ payType }) => payType === type)
}

/** A saved account of the user with the names that a form gives its fields. */
export function savedAccount(info: C2CPayInfo, type: PayType): C2CPayMethodForm | undefined {
  if (!isPayTypeSaved(info, type)) return undefined
  const { phone } = info
  if (type === 1) {
    return { payType: 1, name: info.usernameWx ?? '', phone, accountCode: info.accountWx, ewUrl: info.codeWx }
  }
  if (type === 2) {
    return { payType: 2, name: info.usernameZfb ?? '', phone, accountCode: info.accountZfb, ewUrl: info.codeZfb }
  }
  if (type === 3) {
    const { usernameBank: name = '', bankCode: accountCode, bankName, bankAddress: subBranchName } = info
    return { payType: 3, name, phone, accountCode, bankName, subBranchName }
  }
  return info.payInfoListForCan?.find(({ payType }: C2CCadPayEntry) => payType === type)
}

const stats: Record<PayType, keyof C2CPayInfo> = {
  1: 'wxExInfo',
  2: 'zfbExInfo',
  3: 'bankExInfo',
  11: 'bankCanExInfo',
  12: 'interacExInfo',
  13: 'payoneerExInfo',
  14: 'airtmExInfo',
  15: 'revolutExInfo',
  16: 'paysendExInfo',
}

/** What a saved way of payment has been used for. */
export const statsOf = (info: C2CPayInfo, type: PayType): C2CPayStats => (info[stats[type]] as C2CPayStats) ?? {}

/** By what others know the account. */
export function accountText(info: C2CPayInfo, type: PayType): string {
  const { accountCode, accountNumber, username, email } = savedAccount(info, type) ?? {}
  return accountCode || accountNumber || username || email || '--'
}
