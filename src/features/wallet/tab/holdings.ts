import { $api, type ApiResponse, type RequestOptions, rowsOf } from '@/api'
import type { Figure } from '@/lib/decimal'
import { accountParts } from '@/money/totals/parts'
import { usePriced } from '@/money/totals/priced'
import { useBank } from '@/store/bank'

const contracts = 'CONTRACT_COIN_ALL'

type BankTotal = Promise<ApiResponse<{ amount: Figure } | null> | undefined>

/** Who has no bank account has nothing in it; while that is unknown, so is the total. */
async function askBank(convertCoin: string, options: RequestOptions): BankTotal {
  const bank = useBank()
  if (!bank.isOpened) await bank.load({ isQuiet: true })
  if (bank.isOpened) return $api.totalBalance({ convertCoin }, options)
  return bank.application && { code: 200, msg: '', result: { amount: 0 } }
}

export type Holdings = ReturnType<typeof useHoldings>

/** The platform may leave out what lies in futures, which it tells by itself, too. */
async function askAccounts(convertCoin: string, options: RequestOptions) {
  const reply = await $api.accountNewChart({ convertCoin }, options)
  if (reply?.code !== 200 || reply.result?.some(({ accountTypeChartEnums: kind }) => kind === contracts)) return reply
  const [assetType = 0] = accountParts.contracts
  const apart = await $api.amount({ assetType, convertCoin }, options)
  const amount = apart?.code === 200 ? (apart.result?.amount ?? 0) : undefined
  return { ...reply, result: [...(reply.result ?? []), { accountTypeChartEnums: contracts, amount }] }
}

/** What the user owns, account by account and coin by coin, in the currency in which prices are read. */
export function useHoldings(coin: () => string) {
  const accounts = usePriced(coin, askAccounts)
  const bank = usePriced(coin, askBank)
  const coins = usePriced(coin, async (convertCoin, options) => {
    const query = { account: 'FUNDS', pageNum: 1, pageSize: 100, convertCoin, symbol: '', showZero: true } as const
    const reply = await $api.fastAssetCoinBalanceList(query, options)
    return reply && { ...reply, result: rowsOf(reply.result) }
  })
  return { accounts, bank, coins, load: () => Promise.all([accounts, bank, coins].map(figures => figures.load())) }
}
