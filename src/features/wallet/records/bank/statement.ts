/*
 * Feeds the bank statement with its filter, a paged list of movements and the choices of kind and
 * account. Each page is requested with the filter as it stands at that moment, and the list is
 * told to depend on that same filter. While some loaded movement is still under way, the list is
 * given an interval of 15 seconds, otherwise none.
 */
import { computed, ref } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { readPage, usePagedList } from '@/kit/paged-list'
import { fixUtf8Mojibake } from '@/lib/mojibake'
import { shortNumber } from '@/money/bank/account-name'
import { isUnderWay } from '@/money/bank/flows/flow'
import type { FundFlowRecord } from '@/money/bank/flows/records'
import { useBankAccounts } from '@/money/bank/pay-sources'
import { dayStart, type RecordFilter } from '../filter'

/** What the platform is asked for, by the kind that was chosen. Swaps are told by another field than the rest. */
const kinds = {
  '': { name: 'records.allKinds', wanted: {} },
  in: { name: 'order.bankHistory.asset.fiatIn', wanted: { types: '1' } },
  out: { name: 'order.bankHistory.asset.fiatOut', wanted: { types: '2' } },
  purchase: { name: 'order.bankHistory.asset.buy', wanted: { types: '3' } },
  sale: { name: 'order.bankHistory.asset.sellWithdraw', wanted: { types: '4' } },
  swap: { name: 'order.bankHistory.asset.swap', wanted: { flowType: 2, type: 8 } },
} as const
type Kind = keyof typeof kinds

/** Every movement of the user's bank accounts, narrowed by kind, account and days. */
export function useBankStatement() {
  const filter = ref<RecordFilter<Kind>>({ kind: '', coin: '', account: '', start: '', end: '' })

  const list = usePagedList<FundFlowRecord>(
    async (pageNum, isQuiet) => {
      const { kind, account, start, end } = filter.value
      const days = { timeAtStart: dayStart(start), timeAtEnd: dayStart(end) }
      // The empty kind adds no field, and an empty account becomes undefined rather than an empty
      // text to match. Days that aren't chosen are undefined as well.
      const narrowed = { ...kinds[kind].wanted, accountIds: account || undefined, ...days }
      return readPage(await $api.fundFlowPage({ pageNum, pageSize: 20, ...narrowed }, { isQuiet }), isQuiet)
    },
    ({ id }) => id,
    { of: () => filter.value, every: flows => flows.some(isUnderWay) && 15_000 },
  )

  const { accounts } = useBankAccounts()
  return {
    filter,
    list,
    kinds: computed(() => (Object.keys(kinds) as Kind[]).map(value => ({ value, label: t(kinds[value].name) }))),
    accounts: computed(() =>
      accounts.value.map(({ accountNumber, coin, remark }) => {
        // Without a remark the number is the label. With one, the remark takes its place and the
        // number moves to the hint, which keeps accounts with equal remarks apart.
        const number = `${coin} ${shortNumber(accountNumber)}`
        return { value: accountNumber, label: fixUtf8Mojibake(remark) || number, hint: remark && number }
      }),
    ),
  }
}
