import { computed, reactive, toRef } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { handOver } from '@/kit/hand-over'
import { useMeant } from '@/kit/meant'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { onlyOne, useNetworks } from '@/money/networks/networks'
import { router } from '@/router/router'
import { useFee, useTerms } from './fee'
import { useDestination } from './use-destination'
import {
  arrivalOf,
  createDraft,
  findAmountProblem,
  findDestinationProblem,
  type Means,
  type WithdrawalEntry,
} from './withdrawal'

/** The form for a coin that leaves for an address on a blockchain, up to its confirmation. */
export function useWithdrawal() {
  const { options } = usePage()
  const { symbol = '', image = '' } = options
  const networks = useNetworks(symbol, 'withdraw')
  const network = useMeant(() => networks.open.value, 'network', { meant: options.network, usual: onlyOne })
  const form = reactive({ network: network.key, address: '', memo: '', amount: '' })
  const { picked, openBook } = useDestination(toRef(form, 'address'), toRef(form, 'memo'))

  const balance = useBalance(symbol)
  const terms = useTerms(symbol, () => form.network ?? '')

  const entry = computed((): WithdrawalEntry => {
    const { arriveTime, logo } = network.chosen.value ?? {}
    const minutes = Number(arriveTime ?? options.arriveTime)
    return {
      ...form,
      network: form.network ?? '',
      symbol,
      symbolIcon: image,
      networkIcon: logo ?? options.networkIcon ?? '',
      minutes: minutes > 0 ? minutes : undefined,
    }
  })
  const destinationProblem = computed(() => findDestinationProblem(entry.value, picked.value))

  const { fee, ask } = useFee(() => {
    const [address, amount] = [form.address, dec.plain(form.amount)]
    if (!form.network || !address || destinationProblem.value || !amount || !dec.isPositive(amount)) return undefined
    return { withdrawType: 2, symbol, network: form.network, address, amount }
  })

  const means = computed((): Means => ({
    ...terms.value,
    available: balance.available.value,
    most: balance.most.value,
    fee: fee.value,
  }))
  const amountProblem = computed(() => findAmountProblem(entry.value, means.value))
  /** The most that one withdrawal can take. */
  const most = computed(() => {
    const limit = terms.value?.maxWithdrawAmount
    return dec.min(balance.most.value, limit) ?? balance.most.value
  })

  /** The draft has the fee of this moment. A user who goes on typing meanwhile, or leaves, isn't led on. */
  const submit = useSubmit(
    async () => {
      const entered = entry.value
      if (!(await ask())) return null
      const draft = createDraft(entered, means.value, picked.value)
      const reply = draft && (await $api.withdrawCheck({ amount: draft.amount }))
      return reply ? { entered, draft, reply } : null
    },
    {
      done(checked) {
        // Who has changed the form meanwhile wants something else than this.
        if (!checked || JSON.stringify(entry.value) !== JSON.stringify(checked.entered)) return
        if (checked.reply.code !== 200) return showRefusal(checked.reply)
        handOver.put('withdraw', checked.draft)
        router.push({ name: 'checkwithdraw' })
      },
    },
  )

  /** Leaves the account for the amount in the field to arrive whole; nothing when there isn't so much. */
  const amountWithFee = computed(() => {
    const sum = dec.add(form.amount, fee.value)
    return dec.isAtLeast(most.value, sum) ? sum : undefined
  })

  return {
    symbol,
    image,
    form,
    entry,
    networks,
    closed: network.problem,
    balance,
    terms,
    most,
    fee,
    arrival: computed(() => (amountProblem.value ? undefined : arrivalOf(form.amount, fee.value))),
    /** What the user calls the address. */
    name: computed(() => (destinationProblem.value ? '' : picked.value?.name)),
    destinationProblem,
    amountProblem,
    canSubmit: computed(() => {
      const isComplete = form.network && form.address && dec.isPositive(form.amount)
      const isRight = !destinationProblem.value && !amountProblem.value
      return Boolean(isComplete) && isRight && dec.isAtLeast(balance.most.value, form.amount)
    }),
    submit,
    openBook,
    amountWithFee,
    sendWithFee(): void {
      form.amount = amountWithFee.value ?? form.amount
      void submit.run()
    },
  }
}
