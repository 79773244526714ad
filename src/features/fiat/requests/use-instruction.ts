import { computed, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { refusalText } from '@/kit/refusal'
import type { Rail } from '@/lib/currencies'
import type { DepositInstruction } from '../records'
import { findInstruction } from './payer'

interface Wanted {
  uid: string
  currency: string
  accountId: string
  rail: Rail
}

/** The receiver's bank details for one rail. Those of another account or rail are gone at once. */
export function useInstruction(wish: () => Wanted | undefined) {
  const instruction = shallowRef<DepositInstruction>()
  /** With several accounts in a currency, the reference tells which one the money is for. */
  const needsReference = ref(true)
  const state = ref<'none' | 'loading' | 'ready' | 'missing' | 'failed'>('none')
  const problem = ref('')
  const latest = useLatest()

  async function ask({ uid, currency, accountId, rail }: Wanted) {
    const [accounts, open, deposit] = await Promise.all([
      $api.getAccountInfo({ coinId: currency, uid }, { isQuiet: true }),
      $api.getDepositChannel({}, { isQuiet: true }),
      $api.createDeposit({ accountId, depositType: 'ACH', type: 0, isPayment: 1, uid }),
    ])
    const isOpen = open?.code === 200 && (!open.result?.length || open.result.includes(rail))
    return { deposit, isOpen, isOnly: accounts?.code === 200 && accounts.result.length === 1, rail }
  }

  async function load(): Promise<void> {
    const wanted = wish()
    instruction.value = undefined
    state.value = wanted ? 'loading' : 'none'
    const reply = await latest(wanted ? ask(wanted) : Promise.resolve(undefined))
    if (!reply?.answer) return
    const { deposit, isOpen, isOnly, rail } = reply.answer
    problem.value = deposit && deposit.code !== 200 ? refusalText(deposit) : ''
    needsReference.value = !isOnly
    if (deposit?.code !== 200) {
      state.value = 'failed'
      return
    }
    const found = isOpen ? findInstruction(deposit.result.deposit_source.deposit_instructions, rail) : undefined
    instruction.value = found?.institution_name ? found : undefined
    state.value = instruction.value ? 'ready' : 'missing'
  }
  watch(() => JSON.stringify(wish()), load, { immediate: true })

  return { instruction: computed(() => instruction.value), needsReference, state, problem, load }
}
