import type { C2CPayInfo, C2CPayMethodForm, C2CPayStats, PayType } from '../records'
import { payMethodOf } from './methods'

/** The oldest ways have fields of their own in what the platform tells; all others stand in a list. */
const oldest: Partial<Record<PayType, (info: C2CPayInfo) => C2CPayMethodForm>> = {
  1: ({ phone, usernameWx: name = '', accountWx: accountCode, codeWx: ewUrl }) => ({
    payType: 1,
    name,
    phone,
    accountCode,
    ewUrl,
  }),
  2: ({ phone, usernameZfb: name = '', accountZfb: accountCode, codeZfb: ewUrl }) => ({
    payType: 2,
    name,
    phone,
    accountCode,
    ewUrl,
  }),
  3: ({ phone, usernameBank: name = '', bankCode: accountCode, bankName, bankAddress: subBranchName }) => ({
    payType: 3,
    name,
    phone,
    accountCode,
    bankName,
    subBranchName,
  }),
}

/** A saved account of the user with the names that a form gives its fields. */
export function savedAccount(info: C2CPayInfo, type: PayType): C2CPayMethodForm | undefined {
  const account = oldest[type]?.(info)
  if (account) return account.accountCode?.trim() ? account : undefined
  return info.payInfoListForCan?.find(({ payType }) => payType === type)
}

/** Whether the user can be paid in that way. A card without the name of its branch counts too. */
export const isPayTypeSaved = (info: C2CPayInfo, type: PayType): boolean => savedAccount(info, type) !== undefined

/** What a saved way of payment has been used for. */
export function statsOf(info: C2CPayInfo, type: PayType): C2CPayStats {
  const name = payMethodOf(type)?.stats
  return (name && (info[name] as C2CPayStats | undefined)) ?? {}
}

/** By what others know the account. */
export function accountText(info: C2CPayInfo, type: PayType): string {
  const { accountCode, accountNumber, username, email } = savedAccount(info, type) ?? {}
  return accountCode || accountNumber || username || email || '--'
}
