import type { Ref } from 'vue'
import { $api, rowsOf } from '@/api'
import { amountText, fixedText } from '@/lib/amounts'
import { currencyDecimals } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { usePriced } from '../totals/priced'
import type { AssetAccountType, BalanceRow, CoinParts, HeldCoin } from './records'

/** The coins and currencies in one of the user's accounts, and what they are worth in a unit. */
export function useAccountCoins(account: AssetAccountType, unit: Ref<string>) {
  return usePriced(unit, async (convertCoin, options) => {
    const reply = await $api.symbolBalanceNewList({ account, pageNum: 1, pageSize: 100, convertCoin }, options)
    return reply && { ...reply, result: rowsOf(reply.result).map(heldCoin) }
  })
}

/** What can be spent and what is set aside, together. */
export const wholeBalance = ({ availableBalance, freezeBalance }: CoinParts): string | undefined =>
  dec.add(availableBalance, freezeBalance ?? 0)

/** The same shape as the list of all coins has. */
const heldCoin = (row: BalanceRow): HeldCoin => ({
  ...row,
  balance: wholeBalance(row),
  convertAmount: row.convertBalance,
})

/** As much as there is, with the decimals of its own coin. */
export function balanceText(symbol: string, balance: Figure): string {
  const decimals = currencyDecimals(symbol)
  return decimals === undefined ? amountText(balance) : fixedText(balance, decimals)
}
