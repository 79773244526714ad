import type { TextKey } from '@/i18n'
import type { C2CPayInfo, C2CPayMethodForm } from '../records'
import type { MarketCurrency } from '../region'

export type FieldKey = Exclude<keyof C2CPayMethodForm, 'payType' | 'currency' | 'name'>

/** What an account of one kind says. Form, confirmation, details and the payer's page show the same fields. */
export interface AccountField {
  key: FieldKey
  /** Key of its name. */
  label: TextKey
  isOptional?: boolean
  kind?: 'email' | 'phone' | 'mobile' | 'exact' | 'picture'
  /** Key of a hint. */
  hint?: TextKey
}

interface Method {
  /** Its code, as it travels. */
  id: number
  currency: MarketCurrency
  name: TextKey
  /** The app or channel in which the payer pays; its name where there is no other. */
  appName?: TextKey
  abbr?: TextKey
  picture: 'bank' | 'card' | 'chat' | 'mail' | 'wallet'
  color: string
  /** Under this name the platform tells what an account has been used for. */
  stats: keyof C2CPayInfo
  /** What an account says beside its holder's name. */
  fields: AccountField[]
}

const field = (key: FieldKey, label: TextKey, more: Partial<AccountField> = {}): AccountField => ({
  key,
  label,
  ...more,
})
const mobile = field('phone', 'ct.contactInformation', { isOptional: true, kind: 'mobile' })
const phone = field('phoneNumber', 'c2c.phone', { isOptional: true, kind: 'phone' })
const email = (label: TextKey) => field('email', label, { kind: 'email' })

/** All that is said of a way of payment stands here, for the app and the sandbox, in the order in which screens list them. */
const methods = [
  {
    id: 1,
    currency: 'CNY',
    name: 'ct.weChatPay',
    appName: 'ct.weChat',
    picture: 'chat',
    color: '#08B819',
    stats: 'wxExInfo',
    fields: [
      mobile,
      field('accountCode', 'c2c.weChatAccount', { kind: 'exact', hint: 'ct.wechatVerifyConsistent' }),
      field('ewUrl', 'c2c.weChatCode', { kind: 'picture' }),
    ],
  },
  {
    id: 2,
    currency: 'CNY',
    name: 'ct.alipayPayment',
    appName: 'ct.alipay',
    picture: 'wallet',
    color: '#2377F5',
    stats: 'zfbExInfo',
    fields: [
      mobile,
      field('accountCode', 'c2c.alipayAccount', { kind: 'exact', hint: 'ct.alipayVerifyConsistent' }),
      field('ewUrl', 'c2c.alipayCode', { kind: 'picture' }),
    ],
  },
  {
    id: 3,
    currency: 'CNY',
    name: 'ct.bankCardPayment',
    appName: 'ct.mobileBankingApp',
    abbr: 'ct.bankCard',
    picture: 'card',
    color: '#FF82A3',
    stats: 'bankExInfo',
    fields: [
      mobile,
      field('accountCode', 'ct.bankCardNumber', { kind: 'exact' }),
      field('bankName', 'ct.bankName'),
      field('subBranchName', 'ct.accountBranch', { isOptional: true }),
    ],
  },
  {
    id: 11,
    currency: 'CAD',
    name: 'ct.bankCard',
    appName: 'ct.mobileBankingApp',
    abbr: 'ct.bankCard',
    picture: 'bank',
    color: '#FF82A3',
    stats: 'bankCanExInfo',
    fields: [
      field('openAccountBank', 'c2c.openAccountBank'),
      field('accountNumber', 'c2c.accountNumber', { kind: 'exact' }),
      field('financialInstitutionNumber', 'c2c.bankNumber', { kind: 'exact' }),
      field('branchTransitNumber', 'c2c.bankBranchCode', { kind: 'exact' }),
    ],
  },
  {
    id: 12,
    currency: 'CAD',
    name: 'ct.Interac',
    picture: 'mail',
    color: '#FFB92A',
    stats: 'interacExInfo',
    fields: [email('c2c.interacEmail'), phone, field('payNote', 'c2c.paymentNote', { isOptional: true })],
  },
  {
    id: 13,
    currency: 'CAD',
    name: 'ct.Payoneer',
    picture: 'wallet',
    color: '#08B819',
    stats: 'payoneerExInfo',
    fields: [email('c2c.payoneerEmail')],
  },
  {
    id: 14,
    currency: 'CAD',
    name: 'ct.Airtm',
    picture: 'wallet',
    color: '#2377F5',
    stats: 'airtmExInfo',
    fields: [email('c2c.airtmEmail')],
  },
  {
    id: 15,
    currency: 'CAD',
    name: 'ct.Revolut',
    picture: 'wallet',
    color: '#E4571C',
    stats: 'revolutExInfo',
    fields: [
      field('username', 'c2c.username', { kind: 'exact' }),
      field('email', 'c2c.revolutEmail', { kind: 'exact', isOptional: true }),
      phone,
      field('qrCodeUrl', 'c2c.qrCode', { kind: 'picture' }),
    ],
  },
  {
    id: 16,
    currency: 'CAD',
    name: 'ct.Paysend',
    picture: 'wallet',
    color: '#7633FF',
    stats: 'paysendExInfo',
    fields: [
      field('accountNumber', 'c2c.bankAccount', { kind: 'exact' }),
      email('c2c.paysendEmail'),
      field('phoneNumber', 'c2c.phone', { kind: 'phone' }),
      field('idCardNumber', 'realName.idCard', { kind: 'exact' }),
    ],
  },
] as const satisfies Method[]

export type PayType = (typeof methods)[number]['id']

/** One way in which a buyer pays a seller. */
export type PayMethod = Required<Method> & { id: PayType }

export const payMethods: PayMethod[] = methods.map((method: Method & { id: PayType }) => {
  const { name, appName = name, abbr = appName } = method
  return { ...method, appName, abbr }
})

export const payMethodOf = (type: number): PayMethod | undefined => payMethods.find(({ id }) => id === type)

export const methodsIn = (currency: string | undefined): PayMethod[] =>
  payMethods.filter(method => method.currency === currency)

/** Nothing for a way of payment that this app doesn't know yet. */
export const fieldsOf = (type: number): AccountField[] => payMethodOf(type)?.fields ?? []
