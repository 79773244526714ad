import { computed, reactive, ref } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { useSubmit } from '@/kit/submit'
import { getUserFacingMessage } from '@/kit/transfer-alert'
import { moneyText } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { outcomeOf } from '@/money/outcome'
import type { BankTransferResult } from '@/money/bank/transfer-records'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { completeTransfer, sendTransfer } from './send'
import { type Account, createTransfer, type Ends, findProblem, type OwnTransfer, wayOf } from './transfer'

export type Side = keyof Ends

interface Money {
  symbol: () => string
  decimals: () => number
  accounts: () => Account[]
  load: () => unknown
}

/** Where a transfer stands afterwards: the bank lists all that it takes part in. */
export const recordsOf = (ends: Parameters<typeof wayOf>[0]) =>
  wayOf(ends) === 'coins'
    ? ({ name: 'orderHistory', params: { type: 'TRANSFER' } } as const)
    : ({ name: 'orderHistoryBank' } as const)

export const endRows = ({ from, to }: OwnTransfer) => [
  { label: t('ct.from'), value: from.name },
  { label: t('ct.to'), value: to.name },
]

/** A second tap within this time is the same wish. */
const turnPause = 1000

/** Two accounts and an amount, which is everything in the first of them until the user enters another. */
export function useTransfer({ symbol, decimals, accounts, load }: Money, start: Ends) {
  const ends = reactive({ ...start })
  const entry = ref<string>()
  const accountWith = (id: string) => accounts().find(account => account.id === id)
  const from = computed(() => accountWith(ends.from))
  const to = computed(() => accountWith(ends.to))

  /** Why an end has no account: nothing takes the place of one that was meant. */
  function missing(side: Side): string | undefined {
    if (accountWith(ends[side])) return undefined
    return ends[side] ? t('choice.gone') : t('transferPage.noCurrencyAccountCannotSwitch', { symbol: symbol() })
  }

  const everything = computed(() => {
    const most = dec.cut(from.value?.available, decimals())
    return most && dec.isPositive(most) ? most : ''
  })
  const amount = computed({
    get: () => entry.value ?? everything.value,
    set: text => {
      if (text !== amount.value) entry.value = text
    },
  })
  const takeAll = () => (entry.value = undefined)

  /** In another currency an amount that was typed means nothing, nor does the whole balance take its place. */
  function begin(anew: Ends): void {
    Object.assign(ends, anew)
    if (entry.value) entry.value = ''
  }

  /** Tells whether the account can be chosen: the other one can't. */
  function choose(side: Side, id: string): boolean {
    const isTaken = id === ends[side === 'from' ? 'to' : 'from']
    if (isTaken)
      showToast(t(side === 'from' ? 'transferPage.cannotSelectSameAsTo' : 'transferPage.cannotSelectSameAsFrom'))
    else ends[side] = id
    return !isTaken
  }

  let turnedAt = -Infinity
  function turn(): boolean {
    if (performance.now() - turnedAt < turnPause) return false
    turnedAt = performance.now()
    // What the user has typed is meant for the other way, too.
    Object.assign(ends, { from: ends.to, to: ends.from })
    return true
  }

  const transfer = computed(() => createTransfer(symbol(), amount.value, from.value, to.value))
  const order = useOrder<OwnTransfer, BankTransferResult>({
    about: sent => ({
      rows: [{ label: t('ct.amount'), value: moneyText(sent.symbol, sent.amount) }, ...endRows(sent)],
      records: recordsOf(sent),
    }),
    send: sendTransfer,
    done(result, sent) {
      const outcome = wayOf(sent) === 'coins' ? 'done' : outcomeOf('ownTransfer', result?.status)
      if (outcome === 'failed') return showToast(t('order.refused'), { icon: 'error' })
      entry.value = ''
      handOver.put('movedMoney', { ...sent, isPending: outcome === 'waiting' })
      router.push({ name: 'transferSucceed' })
    },
    refused: answer => showToast(getUserFacingMessage(answer, t), { icon: 'error' }),
    settled: load,
  })
  const next = useSubmit(
    async () => {
      const wanted = transfer.value
      return { wanted, complete: wanted && (await completeTransfer(wanted)) }
    },
    {
      done({ wanted, complete }) {
        // Who has changed the form meanwhile wants something else than this.
        if (complete && JSON.stringify(transfer.value) === JSON.stringify(wanted)) order.confirm(complete)
      },
    },
  )

  return {
    ends,
    from,
    to,
    missing,
    symbol,
    decimals,
    accounts,
    amount,
    everything,
    /** The figure is the whole balance and not the user's own. */
    isFilledIn: computed(() => entry.value === undefined && Boolean(everything.value)),
    takeAll,
    begin,
    choose,
    turn,
    problem: computed(() => {
      const key = findProblem(amount.value, from.value)
      return key && t(key)
    }),
    transfer,
    order,
    next,
  }
}

export type Transfer = ReturnType<typeof useTransfer>
