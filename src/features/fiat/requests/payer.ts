import type { Component } from 'vue'
import IconApp from '~icons/ph/lightning'
import IconBank from '~icons/ph/bank'
import IconChain from '~icons/ph/link'
import IconExchange from '~icons/ph/arrows-clockwise'
import IconService from '~icons/ph/globe'
import { t, type TextKey } from '@/i18n'
import { isBankCurrency, type Rail, railsOf } from '@/lib/currencies'
import { type PaymentRequest, requestCoins } from '@/money/bank/payment-link'
import { railInfo } from '@/money/bank/rails'
import { homeRails } from '@/money/bank/reach'
import type { DepositInstruction } from '../records'

/** Pay out to bank accounts for their customers. */
type Service = 'wise' | 'revolut' | 'paypal'
/** How a request can be paid. `qx` is a transfer between users here. */
export type PayMethod = 'qx' | 'chain' | 'other' | Service | Rail

const services: Service[] = ['wise', 'revolut', 'paypal']

export function payMethods(currency: string): PayMethod[] {
  if (requestCoins.includes(currency)) return ['qx', 'chain', 'other']
  if (!isBankCurrency(currency)) return ['qx']
  const cheap = homeRails(currency)
  return ['qx', ...(cheap.length ? cheap : railsOf(currency).slice(0, 1)), ...services]
}

/** The way that a link names, in small letters; nothing where the currency has no such way. */
export const findMethod = (currency: string, asked: string | undefined): PayMethod | undefined =>
  payMethods(currency).find(method => railInfo(method).name.toLowerCase() === asked)

/** The rail whose details the payer needs; payment services send by the usual one of the currency. */
export function railOf(method: PayMethod, currency: string): Rail | undefined {
  const isService = services.some(service => service === method)
  return railsOf(currency).find(rail => isService || rail === method)
}

/** Money sent with another rail's details may never arrive, so there is no second best. */
export const findInstruction = (
  given: DepositInstruction | DepositInstruction[] | undefined,
  rail: Rail,
): DepositInstruction | undefined => [given ?? []].flat().find(({ instruction_type: type }) => type === rail)

const texts: Partial<Record<PayMethod, { name: TextKey; icon: Component }>> = {
  qx: { name: 'fiatBank.receivePay.method.qx', icon: IconApp },
  chain: { name: 'fiatBank.receivePay.method.chain', icon: IconChain },
  other: { name: 'fiatBank.receivePay.method.other', icon: IconExchange },
  wise: { name: 'fiatBank.receivePay.method.wise', icon: IconService },
  revolut: { name: 'fiatBank.receivePay.method.revolut', icon: IconService },
  paypal: { name: 'fiatBank.receivePay.method.paypal', icon: IconService },
}

/** As the payer knows the way. */
export function describeMethod(method: PayMethod): { name: string; icon: Component } {
  const { name = 'fiatBank.receivePay.method.local', icon = IconBank } = texts[method] ?? {}
  return { name: t(name, { type: railInfo(method).name }), icon }
}

/** Anybody can write a name into a link, and an ID into that name, so the two never stand in one line. */
export const receiverRows = ({ uid, name }: Pick<PaymentRequest, 'uid' | 'name'>) => [
  { label: t('fiatBank.receivePay.to'), value: `ID ${uid}` },
  { label: t('fiatBank.receivePay.nameInLink'), value: name || '--' },
]

/** What the payer told the receiver, for the page that confirms it. */
export interface PaymentNotice {
  name: string
  uid: string
  amount: string
  time: string
  method: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    paymentNotice: PaymentNotice
  }
}
