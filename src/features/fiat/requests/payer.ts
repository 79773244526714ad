import type { Component } from 'vue'
import IconApp from '~icons/ph/lightning'
import IconBank from '~icons/ph/bank'
import IconChain from '~icons/ph/link'
import IconExchange from '~icons/ph/arrows-left-right'
import IconService from '~icons/ph/globe'
import { t } from '@/i18n'
import type { PaymentRequest } from '@/money/bank/payment-link'
import type { DepositInstruction } from '../records'
import type { Rail } from '../rails/rails'

/** How a request can be paid. `qx` is a transfer between users here. */
export type PayMethod = 'qx' | 'chain' | 'other' | 'ach' | 'fps' | 'chaps' | 'sepa' | 'wise' | 'revolut' | 'paypal'

const services: PayMethod[] = ['wise', 'revolut', 'paypal']
const coinMethods: PayMethod[] = ['qx', 'chain', 'other']
const methodsFor: Record<string, PayMethod[] | undefined> = {
  USDC: coinMethods,
  USDT: coinMethods,
  ETH: coinMethods,
  USD: ['qx', 'ach', ...services],
  GBP: ['qx', 'fps', 'chaps', ...services],
  EUR: ['qx', 'sepa', ...services],
}
export const payMethods = (currency: string): PayMethod[] => methodsFor[currency] ?? ['qx']

const rails: Partial<Record<PayMethod, Rail>> = { ach: 'ACH', sepa: 'SEPA_CT', fps: 'FPS', chaps: 'CHAPS' }
const homeRails: Record<string, Rail | undefined> = { USD: 'ACH', GBP: 'FPS', EUR: 'SEPA_CT' }

/** The rail whose details the payer needs; payment services send by the usual one of the currency. */
export const railOf = (method: PayMethod, currency: string): Rail | undefined =>
  services.includes(method) ? homeRails[currency] : rails[method]

/** Money sent with another rail's details may never arrive, so there is no second best. */
export const findInstruction = (
  given: DepositInstruction | DepositInstruction[] | undefined,
  rail: Rail,
): DepositInstruction | undefined => [given ?? []].flat().find(({ instruction_type: type }) => type === rail)

export const methodIcons: Record<PayMethod, Component> = {
  qx: IconApp,
  chain: IconChain,
  other: IconExchange,
  ach: IconBank,
  fps: IconBank,
  chaps: IconBank,
  sepa: IconBank,
  wise: IconService,
  revolut: IconService,
  paypal: IconService,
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
