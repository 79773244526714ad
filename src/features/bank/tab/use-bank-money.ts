import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { readPage, usePagedList } from '@/kit/paged-list'
import { usePriced } from '@/money/totals/priced'
import { useBank } from '@/store/bank'
import { useSession } from '@/store/session'

/** What is in the user's bank accounts, and the last movements. */
export function useBankMoney() {
  const [session, bank] = [useSession(), useBank()]
  const coin = computed(() => session.coinLike)
  const total = usePriced(coin, (convertCoin, options) => $api.totalBalance({ convertCoin }, options))
  const accounts = useLoaded((_, options) => $api.getAccountInfo({}, options))
  /** One page; the rest is on the page of all movements. */
  const flows = usePagedList(
    async (pageNum, isQuiet) => {
      const page = readPage(await $api.fundFlowPage({ pageNum, pageSize: 10 }, { isQuiet }), isQuiet)
      return page && { ...page, hasNext: false }
    },
    ({ id }) => id,
    { of: () => bank.isOpened || undefined },
  )

  return { coin, total: computed(() => total.value.value?.amount), accounts, flows }
}

export type BankMoney = ReturnType<typeof useBankMoney>
