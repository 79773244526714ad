import { dec } from '@/lib/decimal'
import type { Asset } from '@/money/balance/assets'
import type { BankAccount } from '@/money/bank/records'
import type { SwapCoin } from './records'

export interface PayCoin {
  symbol: string
  image: string
  /** In all accounts that can pay; nothing while it is unknown. */
  available?: string
  value?: string
}

/** Every currency that can be paid, what is worth most first. `assets` are missing until they are known. */
export function listPayCoins(coins: SwapCoin[], assets: Asset[] | undefined, accounts: BankAccount[]): PayCoin[] {
  return coins
    .map(({ symbol, image }): PayCoin => {
      if (!assets) return { symbol, image }
      const { available, value } = assets.find(asset => asset.symbol === symbol) ?? { available: '0', value: '0' }
      const banks = accounts.filter(({ coin }) => coin === symbol)
      return {
        symbol,
        image,
        available: dec.sum([available, ...banks.map(({ availableBalance }) => availableBalance)]),
        value: dec.sum([value, ...banks.map(({ convertBalance }) => convertBalance)]),
      }
    })
    .toSorted((a, b) => dec.compare(b.value, a.value) ?? 0)
}
