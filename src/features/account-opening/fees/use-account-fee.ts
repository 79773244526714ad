import { computed, ref } from 'vue'
import { $api, type Sends } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import type { BankAccount } from '@/money/bank/records'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { useBank } from '@/store/bank'
import { useLeadOn } from '../lead-on'
import { findDue } from './fees'
import { useFeeCoins } from './use-fee-coins'
import { type FeeQuestion, useFees } from './use-fees'

export const holds = (accounts: BankAccount[], currency: string): boolean =>
  accounts.some(({ coin }) => coin === currency)

/** The fee of a further account; paying it applies for the account as well. */
export function useAccountFee() {
  const { options } = usePage()
  const symbol = (options.symbol || options.currency || '').trim().toUpperCase()
  const bank = useBank()
  const question = computed<FeeQuestion>(() => ({ symbol, isCompany: Number(bank.application?.type ?? 0) ? 1 : 0 }))
  const fees = useFees(question)
  const { coins, chosen, coin } = useFeeCoins(question, 1)
  const due = computed(() => fees.value.value && findDue(fees.value.value))
  const load = (loading?: { isQuiet: boolean }) => Promise.all([fees.load(loading), coins.load(loading)])

  async function findAccounts(): Promise<BankAccount[] | undefined> {
    const reply = await $api.getAccountInfo({}, { isQuiet: true })
    return reply?.code === 200 ? reply.result : undefined
  }

  /** Whether the user has the currency for the first time is known only before the account is there. */
  const isFirst = ref(true)
  function showProgress(): void {
    handOver.put('accountOpening', { symbol, isFirst: isFirst.value })
    router.replace({ name: 'addAccount' })
  }

  const order = useOrder<Sends<'applyOpenAccount'>, null>({
    about: request => ({
      rows: [{ label: t('fiatBankNew.newAccount'), value: request.assetTypeId }],
      text: t('accountOpening.accountUnknown'),
    }),
    send: request => $api.applyOpenAccount(request, { isQuiet: true }),
    done: showProgress,
    refused(answer) {
      showRefusal(answer)
      void load({ isQuiet: true })
    },
  })

  const pay = useSubmit(async () => {
    const payCoin = coin.value?.symbol
    if (!payCoin || !due.value) return
    const { isCompany } = question.value
    const accounts = await findAccounts()
    isFirst.value = Boolean(accounts && !holds(accounts, symbol))
    order.confirm({ assetTypeId: symbol, productId: 'DEPOSIT_BASIC', accountType: 0, payCoin, isCompany })
    await order.send()
  })

  /** After a request without an answer, an account that is there was paid for; one that isn't may still come. */
  const ask = useSubmit(async () => {
    const accounts = await findAccounts()
    if (order.isUnknown.value && accounts && holds(accounts, symbol)) showProgress()
  })
  useRepeated(() => order.isUnknown.value && ask.run(), 3000)

  const leadOn = useLeadOn(symbol, { isFurther: true })
  onPageShow(async () => {
    if (!bank.application) await bank.load()
    void leadOn()
    void load()
  })
  useRepeated(() => coins.load({ isQuiet: true }), 30_000)

  return { symbol, due, fees, coins, chosen, coin, order, pay, ask, load }
}
