import { t, type TextKey } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import type { CardFiat } from './records'

/** A currency in which a card method can be used, with the limits of one purchase. */
export interface CardCurrency {
  code: string
  name: string
  minimum: Figure
  maximum: Figure
}

/** A way to pay the card provider. */
export interface CardMethod {
  /** Names its picture and label. */
  key: string
  /** The provider's own name for it. */
  id: string
  name: string
  currencies: CardCurrency[]
}

const cardId = 'debit-credit-card'
const preferred = ['visa', 'mastercard', 'sepa-bank-transfer', 'interac-bank-transfer']

/** People look for their card by its brand; the provider has one method for both. */
const keysOf = (id: string) => (id === cardId ? ['visa', 'mastercard'] : [id.replace(/^buyFromCard-/, '')])

const rank = ({ key }: CardMethod) => (preferred.indexOf(key) + 1 || preferred.length + 1) - 1

/** Every way to pay once, with the currencies that it takes. */
export function listCardMethods(fiats: CardFiat[]): CardMethod[] {
  const methods = new Map<string, CardMethod>()
  for (const { id: code, description: name, supportedPaymentMethods } of fiats) {
    for (const { id, name: methodName, minimum, maximum } of supportedPaymentMethods) {
      for (const key of keysOf(id)) {
        const method = methods.get(key) ?? { key, id, name: methodName, currencies: [] }
        methods.set(key, method)
        if (!method.currencies.some(currency => currency.code === code)) {
          method.currencies.push({ code, name, minimum, maximum })
        }
      }
    }
  }
  for (const { currencies } of methods.values()) currencies.sort((a, b) => a.code.localeCompare(b.code))
  return [...methods.values()].toSorted((a, b) => rank(a) - rank(b))
}

/** What a card is charged in until the user chooses: dollars where it can be. */
export const firstCurrency = ({ currencies }: CardMethod): CardCurrency | undefined =>
  currencies.find(({ code }) => code === 'USD') ?? currencies[0]

const names: Record<string, TextKey | undefined> = {
  visa: 'buyFromCard-visa',
  mastercard: 'buyFromCard-mastercard',
  'debit-credit-card': 'buyFromCard-debit-credit-card',
  'gbp-bank-transfer': 'buyFromCard-gbp-bank-transfer',
  'interac-bank-transfer': 'buyFromCard-interac-bank-transfer',
  khipu: 'buyFromCard-khipu',
  'payid-bank-transfer': 'buyFromCard-payid-bank-transfer',
  pix: 'buyFromCard-pix',
  pse: 'buyFromCard-pse',
  'qr-th-wallet-payment': 'buyFromCard-qr-th-wallet-payment',
  'sepa-bank-transfer': 'buyFromCard-sepa-bank-transfer',
  spei: 'buyFromCard-spei',
  'zar-bank-transfer': 'buyFromCard-zar-bank-transfer',
}

/** What it is called, by its key or the provider's own for it; one that the app doesn't know goes by the provider's name. */
export function cardMethodName(key: string, name: string): string {
  const known = names[key]
  return known ? t(known) : name || key
}
