import type { TextKey } from '@/i18n'
import type { C2CPayMethodForm, PayType } from '../records'

export type FieldKey = Exclude<keyof C2CPayMethodForm, 'payType' | 'currency' | 'name'>

/** What an account of one kind says. Form, confirmation, details and the payer's page show the same fields. */
export interface AccountField {
  key: FieldKey
  /** Key of its name. */
  label: TextKey
  isOptional?: boolean
  kind?: 'email' | 'phone' | 'mobile' | 'picture'
  /** Key of a hint. */
  hint?: TextKey
}

const field = (key: FieldKey, label: TextKey, more: Partial<AccountField> = {}): AccountField => ({
  key,
  label,
  ...more,
})
const mobile = field('phone', 'ct.contactInformation', { isOptional: true, kind: 'mobile' })
const phone = field('phoneNumber', 'c2c.phone', { isOptional: true, kind: 'phone' })
const email = (label: TextKey) => field('email', label, { kind: 'email' })

export const accountFields: Record<PayType, AccountField[]> = {
  1: [
    mobile,
    field('accountCode', 'c2c.weChatAccount', { hint: 'ct.wechatVerifyConsistent' }),
    field('ewUrl', 'c2c.weChatCode', { kind: 'picture' }),
  ],
  2: [
    mobile,
    field('accountCode', 'c2c.alipayAccount', { hint: 'ct.alipayVerifyConsistent' }),
    field('ewUrl', 'c2c.alipayCode', { kind: 'picture' }),
  ],
  3: [
    mobile,
    field('accountCode', 'ct.bankCardNumber'),
    field('bankName', 'ct.bankName'),
    field('subBranchName', 'ct.accountBranch', { isOptional: true }),
  ],
  11: [
    field('openAccountBank', 'c2c.openAccountBank'),
    field('accountNumber', 'c2c.accountNumber'),
    field('financialInstitutionNumber', 'c2c.bankNumber'),
    field('branchTransitNumber', 'c2c.bankBranchCode'),
  ],
  12: [email('c2c.interacEmail'), phone, field('payNote', 'c2c.paymentNote', { isOptional: true })],
  13: [email('c2c.payoneerEmail')],
  14: [email('c2c.airtmEmail')],
  15: [
    field('username', 'c2c.username'),
    field('email', 'c2c.revolutEmail', { isOptional: true }),
    phone,
    field('qrCodeUrl', 'c2c.qrCode', { kind: 'picture' }),
  ],
  16: [
    field('accountNumber', 'c2c.bankAccount'),
    email('c2c.paysendEmail'),
    field('phoneNumber', 'c2c.phone', { kind: 'phone' }),
    field('idCardNumber', 'realName.idCard'),
  ],
}
