import { computed, reactive, ref, watch } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { bankAccountName, shortNumber } from '@/money/bank/account-name'
import { outcomeOf } from '@/money/bank/outcome'
import { useOrder } from '@/money/order/order'
import { useQuote } from '@/money/quotes/quote'
import { useQuoteLife } from '@/money/quotes/quote-life'
import { useRate } from '@/money/quotes/rate'
import { usePriced } from '@/money/totals/priced'
import { router } from '@/router/router'
import { type Conversion, findProblem } from './conversion'

/** Money of a bank account against one coin. The amount is always counted in money. */
export function useConversion(coin: string, isSale: boolean, accountId = '') {
  const form = reactive({ amount: '', accountId })
  const accounts = usePriced('', (_, options) => $api.getAccountInfo({}, options))
  onPageShow(() => accounts.load())
  const list = computed(() => accounts.value.value ?? [])
  const account = computed(() => list.value.find(({ accountId }) => accountId === form.accountId) ?? list.value[0])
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
    { renewEvery: 15_000, mayRenew: () => !order.isConfirming.value && !order.isSending.value },
  )
  const { quote } = session
  const problem = computed(() => {
    const wish = { amount: form.amount, isSale, account: account.value, holding: holding.available.value }
    const found = findProblem({ ...wish, quote: quote.value })
    return found && t(found[0], found[1])
  })
  /** Another account may have the same currency, and so the same quote. */
  const next = computed((): Conversion | undefined => {
    if (!quote.value || !account.value || problem.value || session.isExpired.value) return undefined
    const { id: quoteId, expiresAt, pay, receive } = quote.value
    const [paid, received] = [dec.plain(quote.value.paid), dec.plain(quote.value.received)]
    if (!paid || !received) return undefined
    const { accountId, accountNumber } = account.value
    // Without names of their own, all accounts go by their holder's.
    const accountName = `${bankAccountName(account.value, 1)} ${shortNumber(accountNumber).replace(' ', '\u00A0')}`
    return { isSale, quoteId, expiresAt, pay, paid, receive, received, accountName, accountId }
  })

  const order = useOrder<Conversion, { id?: string; status?: string } | null>({
    send: ({ quoteId: qid, accountId }) => $api.fiatExchangeCoin({ exchangeType: isSale ? 2 : 1, qid, accountId }),
    done(result, sent) {
      form.amount = ''
      handOver.put('conversion', { ...sent, outcome: outcomeOf(result), id: result?.id ?? '' })
      router.replace({ name: 'fiatResult' })
    },
    refused({ msg }) {
      showToast(msg || t('order.refused'), { icon: 'error' })
      void session.refresh()
    },
    settled() {
      session.drop()
      void accounts.load()
      void holding.load()
    },
  })
  const life = useQuoteLife(() => order.order.value)

  /** The newest quote takes the place of one that has run out. */
  const isRenewing = ref(false)
  async function renew(): Promise<void> {
    if (isRenewing.value) return
    isRenewing.value = true
    await session.refresh()
    isRenewing.value = false
    if (!order.isConfirming.value) return
    if (next.value) order.confirm(next.value)
    else order.isConfirming.value = false
  }
  function send(): void {
    if (life.holds()) void order.send()
    else void renew()
  }

  /** All of it; a sale keeps back what the price may move until the quote is there. */
  const most = computed(() => {
    if (!isSale) return dec.cut(account.value?.availableBalance, 2)
    return dec.cut(dec.mul(dec.mul(holding.available.value, rate.price.value), 0.99), 2)
  })

  watch(
    () => account.value?.accountId,
    id => {
      if (!id || id === form.accountId) return
      // The chosen one is closed: the amount was meant for that one, and perhaps for another currency.
      Object.assign(form, { accountId: id, amount: '' })
    },
  )
  return { form, accounts, list, account, holding, rate, session, most, problem, next, order, life, send, renew }
}
