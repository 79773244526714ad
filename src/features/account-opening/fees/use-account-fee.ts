import { computed } from 'vue'
import { $api, type Sends } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import { inTime } from '@/kit/patience'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { leadOn } from '../lead-on'
import { useStanding } from '../standing'
import { findDueForOne } from './fees'
import { countIn, hasOpened, type NewAccount } from './new-account'
import { useFeeCoins } from './use-fee-coins'
import { useFees } from './use-fees'

/** The fee of a further account; paying it applies for the account as well. */
export function useAccountFee() {
  const { options } = usePage()
  const symbol = (options.symbol || options.currency || '').trim().toUpperCase()
  const standing = useStanding(known => leadOn(known, symbol, { isFurther: true }))
  const isCompany = computed((): 0 | 1 => (standing.answer.value?.application.type ? 1 : 0))
  const question = () => standing.answer.value && { symbol, isCompany: isCompany.value }
  const fees = useFees(question)
  const { loading: balances, coins, chosen, coin } = useFeeCoins(question, 1)
  const due = computed(() => fees.answer.value && findDueForOne(fees.answer.value, symbol))
  /** What the page can't do without yet. */
  const unready = computed(() => [standing, fees, balances].find(({ state }) => state.value !== 'ready'))

  /** Whether an account is the new one can be told only by those that were there before. */
  const accounts = useLoaded(() => $api.getAccountInfo({}, { isQuiet: true }))
  let opening: NewAccount = { symbol, before: 0 }
  function showProgress(): void {
    handOver.put('accountOpening', opening)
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
      void fees.load()
      void balances.load()
    },
  })

  const { isOnTop } = usePlace()
  async function payOnce(): Promise<null | undefined> {
    const payCoin = coin.value?.symbol
    if (!payCoin || !due.value) return null
    const { signal } = inTime()
    const before = await accounts.load()
    if (!before) return undefined
    // Who has heard that there is no connection, or looks at another page by now, pays nothing.
    if (signal.aborted || !isOnTop()) return null
    opening = { symbol, before: countIn(symbol, before) }
    const kind = { productId: 'DEPOSIT_BASIC', accountType: 0, isCompany: isCompany.value } as const
    order.confirm({ assetTypeId: symbol, payCoin, ...kind })
    void order.send()
    return null
  }
  const pay = useSubmit(payOnce, { onUnknown: () => showToast(t('ct.networkPoor')) })

  /** After a request without an answer, an account that has come was paid for; one that hasn't may still come. */
  useRepeated(async () => {
    if (!order.isUnknown.value) return
    const now = await accounts.load()
    if (now && order.isUnknown.value && isOnTop() && hasOpened(now, opening)) showProgress()
  }, 3000)

  return { symbol, isCompany, due, unready, coins, chosen, coin, order, pay }
}
