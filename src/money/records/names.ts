import { t, type TextKey } from '@/i18n'
import { isCurrency, isStable, priceText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'

const accountNames: Record<string, TextKey> = {
  FUNDS: 'bDetails.FUNDS',
  CONTRACT: 'bDetails.CONTRACT',
  STOCK_US: 'bDetails.STOCK_US',
  STOCK_HK: 'bDetails.STOCK_HK',
  BANK: 'Swap.bankAccount',
}
/** An account without a name of its own is shown by its code. */
export const accountName = (code = '') => (accountNames[code] ? t(accountNames[code]) : code)

/** What one is bought with is money, and what moves more is what one buys. */
const moneyness = (code: string) => (isCurrency(code) ? 2 : isStable(code) ? 1 : 0)

/** An exchange as its owner would tell it: a coin was bought or sold, or one thing swapped for its like. */
export function exchangeName(paid: string | undefined, received: string | undefined): string {
  const [given, gained] = [paid ? moneyness(paid) : 2, received ? moneyness(received) : 2]
  if (received && gained < given) return t('movements.bought', { coin: received })
  if (paid && given < gained) return t('movements.sold', { coin: paid })
  return paid && received ? t('movements.swapped', { paid, received }) : t('service.flashSwap')
}

interface Sum {
  coin: string
  amount: Figure
}

/** What one of the dearer currency cost in the other: 1 BTC = $95,412.10. */
export function swapPrice(paid: Sum, received: Sum): string | undefined {
  const price = dec.div(paid.amount, received.amount)
  if (!price) return undefined
  return dec.isAtLeast(price, 1)
    ? `1 ${received.coin} = ${priceText(paid.coin, price)}`
    : `1 ${paid.coin} = ${priceText(received.coin, dec.div(received.amount, paid.amount))}`
}
