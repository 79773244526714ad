import { computed, ref, shallowRef } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import type { Rail } from '@/lib/currencies'
import type { BankAccount } from '@/money/bank/records'
import type { BankCurrency } from '@/money/bank/transfer-records'
import type { CommissionConfig, DepositChange } from '../records'
import { offeredInstructions, railFee } from '../rails/instructions'

interface Wish {
  /** What the page was opened for; the user may choose otherwise. */
  symbol?: string
  accountId?: string
  /** The newest account is meant. */
  isOpenAccount?: string
  /** The money is for the balance, which the bank keeps in an account for many. */
  sharedAccountId?: string
}

const beingCreated = 60_002

/**
 * Where to send money for an account. Currencies, accounts and details are asked for in turn; whatever the user chooses
 * anew takes away at once what belonged to the earlier choice.
 */
export function useDeposit({ symbol, accountId: wanted, isOpenAccount, sharedAccountId }: Wish) {
  const currencies = shallowRef<BankCurrency[]>([])
  const coin = ref('')
  const accounts = shallowRef<BankAccount[]>()
  const accountId = ref('')
  const change = shallowRef<DepositChange>()
  const openRails = shallowRef<Rail[]>([])
  const fees = shallowRef<CommissionConfig[]>([])
  const rail = ref<Rail>('ACH')
  const isShared = ref(false)
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const isCreating = ref(false)
  const latest = useLatest()

  function fail(refusal?: ApiResponse<unknown>): void {
    state.value = 'failed'
    if (refusal) showRefusal(refusal)
  }

  /** True while the answer is good and still awaited. */
  async function ask<Result>(question: Promise<ApiResponse<Result> | undefined>, use: (result: Result) => void) {
    const reply = await latest(question)
    if (!reply) return false
    if (reply.answer?.code === 200) use(reply.answer.result)
    else fail(reply.answer)
    return reply.answer?.code === 200
  }

  /** A link may name any account: only one that the bank knows as the user's is shown. */
  const findShared = () =>
    ask($api.getAccountInfo({ accountType: 1 }), found => {
      const shared = found.find(account => account.accountId === sharedAccountId)
      isShared.value = Boolean(shared)
      if (!shared) return
      coin.value = shared.coin
      accounts.value = [shared]
      accountId.value = shared.accountId
    })

  const findCurrencies = () =>
    ask($api.supplyCoinList({ supportCoin: 1 }), found => {
      currencies.value = found
      coin.value = (found.find(one => one.coin === symbol) ?? found[0])?.coin ?? ''
    })

  const findAccounts = () =>
    ask($api.getAccountInfo({ coinId: coin.value }), found => {
      accounts.value = found
      const usual = isOpenAccount ? found.at(-1) : found[0]
      accountId.value = (found.find(account => account.accountId === wanted) ?? usual)?.accountId ?? ''
    })

  async function findDetails(): Promise<void> {
    const order = { depositType: 'ACH', accountId: accountId.value, type: isShared.value ? 1 : 0 } as const
    const reply = await latest(Promise.all([$api.createDeposit(order), $api.getDepositChannel()]))
    if (!reply) return
    const [details, channels] = reply.answer
    isCreating.value = details?.code === beingCreated
    openRails.value = channels?.result ?? []
    if (details?.code === 200) change.value = details.result
    if (details?.code === 200 || isCreating.value) state.value = 'ready'
    else fail(details)
  }

  async function load(): Promise<void> {
    state.value = 'loading'
    change.value = undefined
    if (!fees.value.length) void loadFees()
    if (sharedAccountId && !isShared.value && !currencies.value.length && !(await findShared())) return
    if (!coin.value && !(await findCurrencies())) return
    if (!accounts.value && !(await findAccounts())) return
    if (accountId.value) await findDetails()
    else state.value = 'ready'
  }

  async function loadFees(): Promise<void> {
    const reply = await $api.getCommissionConfig()
    if (reply?.code === 200) fees.value = reply.result ?? []
  }
  void load()

  const instructions = computed(() =>
    offeredInstructions(change.value?.deposit_source.deposit_instructions, openRails.value),
  )
  const instruction = computed(
    () => instructions.value.find(({ instruction_type }) => instruction_type === rail.value) ?? instructions.value[0],
  )

  return {
    state,
    isShared,
    isCreating,
    currencies,
    coin: computed({
      get: () => coin.value,
      set(chosen) {
        coin.value = chosen
        accounts.value = undefined
        accountId.value = ''
        void load()
      },
    }),
    accounts,
    accountId: computed({
      get: () => accountId.value,
      set(chosen) {
        accountId.value = chosen
        void load()
      },
    }),
    account: computed(() => accounts.value?.find(account => account.accountId === accountId.value)),
    change,
    instructions,
    instruction,
    rail: computed({
      get: () => instruction.value?.instruction_type ?? rail.value,
      set: chosen => (rail.value = chosen),
    }),
    /** Payments into one of several accounts are told apart by their reference, as are those for the balance. */
    showsMemo: computed(() => (isShared.value ? Boolean(instruction.value?.memo) : (accounts.value?.length ?? 0) > 1)),
    fee: computed(() => instruction.value && railFee(fees.value, instruction.value.instruction_type, 'feeIn')),
    load,
  }
}
