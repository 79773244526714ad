import { computed, reactive } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { onOtherUnit, useMeant } from '@/kit/meant'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import type { Refusal } from '@/kit/refusal'
import { amountText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { bankAccountName, shortNumber } from '@/money/bank/account-name'
import { outcomeOf } from '@/money/outcome'
import { useQuote } from '@/money/quotes/quote'
import { useQuotedOrder } from '@/money/quotes/quoted-order'
import { useRate } from '@/money/quotes/rate'
import { router } from '@/router/router'
import { type Conversion, findProblem } from './conversion'
import { rowsOf } from './conversion-rows'

/** Money of a bank account against one coin. The amount is always counted in money. */
export function useConversion(
  { coin, isSale, accountId: meant }: { coin: string; isSale: boolean; accountId?: string },
  help: (refusal: Refusal) => boolean,
) {
  const form = reactive({ amount: '' })
  const accounts = useLoaded((_: true, options) => $api.getAccountInfo({}, options))
  const list = computed(() => accounts.answer.value ?? [])
  const choice = useMeant(() => accounts.answer.value, 'accountId', { meant })
  const account = choice.chosen
  onOtherUnit(
    () => account.value?.coin,
    () => (form.amount = ''),
  )
  const holding = useBalance(coin)
  const rate = useRate(coin, () => account.value?.coin ?? '')

  const problemBefore = computed(() => findProblem({ amount: form.amount, isSale, account: account.value }))
  const session = useQuote(
    () => {
      if (!account.value || problemBefore.value) return undefined
      const money = account.value.coin
      const sides = isSale ? { pay: coin, receive: money } : { pay: money, receive: coin }
      return { ...sides, amount: form.amount, counts: isSale ? 'receive' : 'pay' }
    },
    { renewEvery: 15_000 },
  )
  const { current: quote } = session
  const problem = computed(() => {
    const wish = { amount: form.amount, isSale, account: account.value, holding: holding.available.value }
    const found = findProblem({ ...wish, quote: quote.value && { paid: quote.value.frozen ?? quote.value.paid } })
    return found && t(found[0], found[1])
  })
  /** Another account may have the same currency, and so the same quote. */
  const next = computed((): Conversion | undefined => {
    if (!quote.value || !account.value || problem.value) return undefined
    const { id: quoteId, expiresAt, pay, receive } = quote.value
    const [paid, received] = [dec.plain(quote.value.paid), dec.plain(quote.value.received)]
    if (!paid || !received) return undefined
    const { accountId, accountNumber } = account.value
    // Without names of their own, all accounts go by their holder's.
    const accountName = `${bankAccountName(account.value, 1)} ${shortNumber(accountNumber).replace(' ', '\u00A0')}`
    return { isSale, quoteId, expiresAt, pay, paid, receive, received, accountName, accountId }
  })

  const order = useQuotedOrder<Conversion, { id?: string; status?: string } | null>({
    quoting: session,
    next: () => next.value,
    help,
    about: sent => ({
      rows: [{ label: t('convert.youGet'), value: `${amountText(sent.received)} ${sent.receive}` }, ...rowsOf(sent)],
      records: { name: 'orderHistoryBank' },
    }),
    send: ({ quoteId: qid, accountId }) => $api.fiatExchangeCoin({ exchangeType: isSale ? 2 : 1, qid, accountId }),
    done(result, sent) {
      const outcome = outcomeOf('bankExchange', result?.status)
      handOver.put('conversion', { ...sent, outcome, id: result?.id ?? '' })
      // Who was refused comes back to the form as it was.
      if (outcome === 'failed') return router.push({ name: 'fiatResult' })
      form.amount = ''
      router.replace({ name: 'fiatResult' })
    },
    settled() {
      void accounts.load()
      void holding.load()
    },
  })

  /** All of it; a sale keeps back what the price may move until the quote is there. */
  const most = computed(() => {
    if (!isSale) return dec.cut(account.value?.availableBalance, 2)
    return dec.cut(dec.mul(dec.mul(holding.available.value, rate.price.value), 0.99), 2)
  })

  return { form, accounts, list, choice, account, holding, rate, session, most, problem, next, order }
}
