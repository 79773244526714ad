import { computed, ref, watch } from 'vue'
import { $api, type RequestOptions, rowsOf } from '@/api'
import { useMeant } from '@/kit/meant'
import { useLoaded } from '@/kit/loaded'
import type { Rail } from '@/lib/currencies'
import type { DepositChange } from '../records'
import { useRailFees } from '../rails/fees'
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

interface Target {
  accountId: string
  type: 0 | 1
}

const beingCreated = 60_002

async function findDetails(target: Target, options: RequestOptions) {
  const [details, channels] = await Promise.all([
    $api.createDeposit({ depositType: 'ACH', ...target }, options),
    $api.getDepositChannel({}, options),
  ])
  const isCreating = details?.code === beingCreated
  if (!details || (details.code !== 200 && !isCreating)) return details && { ...details, result: undefined }
  const change: DepositChange | undefined = isCreating ? undefined : details.result
  return { ...details, code: 200, result: { change, isCreating, openRails: channels?.result ?? [] } }
}

/**
 * Where to send money for an account. Currencies, accounts and details are asked for in turn; whatever the user chooses
 * anew takes away at once what belonged to the earlier choice.
 */
export function useDeposit({ symbol, accountId: wanted, isOpenAccount, sharedAccountId }: Wish) {
  const rail = ref<Rail>('ACH')
  const fees = useRailFees()

  // A link may name any account: only one that the bank knows as the user's is shown.
  const shared = useLoaded((_: true, options) => $api.getAccountInfo({ accountType: 1 }, options), {
    of: () => (sharedAccountId ? true : undefined),
  })
  const sharedAccount = computed(() => shared.answer.value?.find(account => account.accountId === sharedAccountId))
  const isOwn = computed(() => !sharedAccountId || (shared.state.value === 'ready' && !sharedAccount.value))

  const supported = useLoaded((_: true, options) => $api.supplyCoinList({ supportCoin: 1 }, options), {
    of: () => isOwn.value || undefined,
  })
  const currencies = computed(() => rowsOf(supported.answer.value))
  const currency = useMeant(() => supported.answer.value && currencies.value, 'coin', { meant: symbol })
  const coin = computed(() => sharedAccount.value?.coin ?? currency.chosen.value?.coin ?? '')

  const owned = useLoaded((coinId: string, options) => $api.getAccountInfo({ coinId }, options), {
    of: () => (isOwn.value && coin.value) || undefined,
  })
  const accounts = computed(() => (sharedAccount.value ? [sharedAccount.value] : owned.answer.value))
  const choice = useMeant(() => accounts.value, 'accountId', {
    meant: sharedAccountId || wanted,
    usual: known => known.at(isOpenAccount ? -1 : 0),
  })
  const account = choice.chosen
  /** The user has to choose before there is anything to ask for. */
  const isOpen = computed(() => currency.isGone.value || Boolean(accounts.value && !account.value))

  const details = useLoaded(findDetails, {
    of(): Target | undefined {
      return account.value && { accountId: account.value.accountId, type: sharedAccount.value ? 1 : 0 }
    },
    lifetime: 60_000,
  })
  const isCreating = ref(false)
  watch(details.answer, found => (isCreating.value = found?.isCreating ?? false))
  const change = computed(() => details.answer.value?.change)
  const instructions = computed(() =>
    offeredInstructions(change.value?.deposit_source.deposit_instructions, details.answer.value?.openRails),
  )
  /** Whichever it is, the money comes to the same account. */
  const instruction = computed(
    () => instructions.value.find(({ instruction_type }) => instruction_type === rail.value) ?? instructions.value[0],
  )

  return {
    /** The first question that has no answer yet; nothing when all is known, or the user has to choose first. */
    unready: computed(() => {
      const asked = [...(sharedAccountId ? [shared] : []), ...(isOwn.value ? [supported, owned] : []), details]
      return isOpen.value ? undefined : asked.find(({ state }) => state.value !== 'ready')
    }),
    isShared: computed(() => Boolean(sharedAccount.value)),
    isCreating,
    currencies,
    coin: computed({
      get: () => coin.value,
      set(chosen) {
        currency.key.value = chosen
        choice.key.value = undefined
      },
    }),
    accounts,
    accountId: choice.key,
    /** Why nothing is chosen, where something was. */
    gone: { coin: currency.problem, account: choice.problem },
    account,
    change,
    instructions,
    instruction,
    rail: computed({
      get: () => instruction.value?.instruction_type ?? rail.value,
      set: chosen => (rail.value = chosen),
    }),
    /** Payments into one of several accounts are told apart by their reference, as are those for the balance. */
    showsMemo: computed(() =>
      sharedAccount.value ? Boolean(instruction.value?.memo) : (accounts.value?.length ?? 0) > 1,
    ),
    fee: computed(
      () => instruction.value && railFee(fees.answer.value ?? [], instruction.value.instruction_type, 'feeIn'),
    ),
  }
}
