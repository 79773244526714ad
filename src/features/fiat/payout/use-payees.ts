import { computed, ref } from 'vue'
import { $api } from '@/api'
import { usePagedList } from '@/kit/paged-list'
import { showRefusal } from '@/kit/refusal'
import { statusOf } from './payout'

interface Wish {
  coin?: string
  isForBalance: boolean
}

/** The payees of one side, and the one who is chosen for as long as money can go there. */
export function usePayees({ coin = '', isForBalance }: Wish) {
  const list = usePagedList(
    async (_, isQuiet) => {
      const reply = await $api.bankAccounts({ type: isForBalance ? 1 : 0, asset: coin }, { isQuiet })
      if (reply?.code === 200) return { rows: reply.result ?? [], hasNext: false }
      if (reply && !isQuiet) showRefusal(reply)
      return undefined
    },
    payee => payee.id,
    // The bank looks at a new payee for a while.
    { every: payees => payees.some(payee => statusOf(payee) === 'PENDING') && 4000 },
  )

  const chosen = ref('')
  const isChosen = (payee: { counterpartyId: string }) => payee.counterpartyId === chosen.value
  return {
    list,
    chosen,
    payee: computed(() => list.rows.value.find(payee => isChosen(payee) && statusOf(payee) === 'ACTIVE')),
  }
}
