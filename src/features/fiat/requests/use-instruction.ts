import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { refusalText } from '@/kit/refusal'
import type { Rail } from '@/lib/currencies'
import { findInstruction } from './payer'

interface Wanted {
  uid: string
  currency: string
  accountId: string
  rail: Rail
}

async function ask({ uid, currency, accountId, rail }: Wanted) {
  const isQuiet = { isQuiet: true }
  const [accounts, open, deposit] = await Promise.all([
    $api.getAccountInfo({ coinId: currency, uid }, isQuiet),
    $api.getDepositChannel({}, isQuiet),
    $api.createDeposit({ accountId, depositType: 'ACH', type: 0, isPayment: 1, uid }, isQuiet),
  ])
  if (deposit?.code !== 200) return deposit && { ...deposit, result: undefined }
  // While the open ways aren't known, none is closed.
  const isOpen = !open?.result?.length || open.result.includes(rail)
  const found = isOpen ? findInstruction(deposit.result.deposit_source.deposit_instructions, rail) : undefined
  const isOnly = accounts?.code === 200 && accounts.result.length === 1
  return { ...deposit, result: { instruction: found?.institution_name ? found : undefined, needsReference: !isOnly } }
}

/** The receiver's bank details for one rail. Those of another account or rail are gone at once. */
export function useInstruction(wish: () => Wanted | undefined) {
  const loading = useLoaded(ask, { of: wish, visitors: true, lifetime: 60_000 })
  return {
    loading,
    instruction: computed(() => loading.answer.value?.instruction),
    /** With several accounts in a currency, the reference tells which one the money is for. */
    needsReference: computed(() => loading.answer.value?.needsReference ?? true),
    /** Why the bank gave none. */
    problem: computed(() => loading.refusal.value && refusalText(loading.refusal.value)),
  }
}
