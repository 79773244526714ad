import { computed, ref } from 'vue'
import { $api, type ApiResponse, type RequestOptions, type Sends } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { inTime } from '@/kit/patience'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import { useOrder } from '@/money/order/order'
import { useBank } from '@/store/bank'
import { forThisLogin, useSession } from '@/store/session'
import { leadOn, openForm, openingFee } from '../lead-on'
import { nextStep, useStanding } from '../standing'
import { useApplicantKind } from '../start/options'
import { drawnOrders } from './drawn-orders'
import { findDue } from './fees'
import { sentFee } from './sent-fee'
import { useCoupon } from './use-coupon'
import { useFeeCoins } from './use-fee-coins'
import { type FeeQuestion, useFees } from './use-fees'
import { useWechat } from './use-wechat'

/** A lost line or a gateway's error is no answer: the platform may still take the fee. */
async function payFee(fee: Sends<'openApplicationCommission'>) {
  sentFee.keep()
  const answer = await forThisLogin($api.openApplicationCommission(fee, { isQuiet: true }))
  if (answer) sentFee.forget()
  return answer
}

/**
 * The fee of a first application: paid once, from a balance or with WeChat, for exactly the accounts that were chosen.
 * `askAboutWechat` has the user say that a code which they have seen wasn't paid.
 */
export function useOpeningFee(askAboutWechat: () => unknown) {
  const { options } = usePage()
  const symbol = options.currency || options.symbol || ''
  const isCompany = useApplicantKind()
  const { coupon, recheck } = useCoupon()
  const question = (): FeeQuestion => ({ symbol, isCompany, ...(coupon.value && { coupon: coupon.value }) })

  const fees = useFees(question)
  const { loading: balances, coins, chosen, coin } = useFeeCoins(question, 0)
  const yuan = useLoaded((asked: FeeQuestion) => $api.wxPayCoupon(asked, { isQuiet: true }), { of: question })
  const due = computed(() => fees.answer.value && findDue(fees.answer.value))
  const wechatAmount = computed(() => yuan.answer.value?.payCoupon || undefined)
  /** What the page can't do without yet. */
  const unready = computed(() => [fees, balances].find(({ state }) => state.value !== 'ready'))

  const standing = useStanding(known => leadOn(known, symbol))
  function fillIn(paid: Pick<FeeQuestion, 'symbol' | 'isCompany'>): void {
    const paidFor = { asset: paid.symbol, type: paid.isCompany }
    useBank().accept(paidFor, { hasPaid: true })
    openForm(paidFor)
  }

  /** The price, the balances and the coupon may all have changed, and somebody may have paid. */
  function refused(refusal: ApiResponse): void {
    showRefusal(refusal)
    for (const load of [recheck, fees.load, balances.load, yuan.load, standing.load]) void load()
  }
  const wechat = useWechat(() => ({ ...question(), amount: wechatAmount.value ?? '' }), { paid: fillIn, refused })

  const order = useOrder<Sends<'openApplicationCommission'>, null>({
    about: fee => ({
      rows: [{ label: t('fiatBankNew.newAccount'), value: fee.asset }],
      text: t('accountOpening.feeUnknown'),
      subject: openingFee,
    }),
    send: payFee,
    done: () => fillIn({ symbol, isCompany }),
    refused,
  })

  /** Nobody pays for an account that the bank can't open for them yet. */
  const needsVerification = ref(false)
  async function isVerified(options: RequestOptions): Promise<boolean> {
    const verification = await useSession().getUserAuthInfo(options)
    if (!verification) showToast(t('accountOpening.verificationUnknown'))
    else if (!verification.kyc) needsVerification.value = true
    return Boolean(verification?.kyc)
  }

  /** The newest code that the user has seen and, as they say, not paid; nor any before it. */
  let unpaid: string | undefined
  function denyWechat(): void {
    unpaid = drawnOrders.list()[0]?.orderNo
    void pay.run()
  }

  const { isOnTop } = usePlace()
  async function payOnce(): Promise<null | undefined> {
    if (sentFee.isOnItsWay()) return (showToast(t('accountOpening.feeUnknown')), null)
    const [paidWith, fee, asked] = [coin.value?.symbol, due.value, question()]
    const isByWechat = chosen.value === 'wxpay'
    const options = inTime()
    if (!(await isVerified(options))) return null
    // It may have been paid meanwhile, with WeChat or on another phone.
    const known = await standing.load()
    if (!known) return undefined
    if (nextStep(known) !== 'pay') return null
    const drawn = await drawnOrders.check(options)
    if (!drawn) return undefined
    // Who has heard that there is no connection, or looks at another page by now, pays nothing.
    if (options.signal.aborted || !isOnTop()) return null
    if (drawn.paid) fillIn(drawn.paid)
    else if (isByWechat) wechat.isOpen.value = true
    else if (drawnOrders.list()[0]?.orderNo !== unpaid) askAboutWechat()
    else if (paidWith && fee) payFrom(paidWith, fee.full, asked)
    return null
  }
  function payFrom(coin: string, amount: string, { symbol: asset, ...rest }: FeeQuestion): void {
    order.confirm({ coin, amount, asset, ...rest })
    void order.send()
  }
  const pay = useSubmit(payOnce, { onUnknown: () => showToast(t('ct.networkPoor')) })

  /** After a request without an answer only the platform knows whether the fee was taken. */
  const ask = useSubmit(
    async () => {
      // What the platform says while it is on its way may be untrue right after.
      const mayCome = sentFee.isOnItsWay()
      const known = await standing.load()
      return !mayCome && known?.hasPaid === false && nextStep(known) === 'pay'
    },
    {
      done(isUnpaid) {
        if (!isUnpaid || !order.isUnknown.value) return
        order.leaveUnknown()
        showToast(t('accountOpening.notPaid'))
        for (const load of [fees.load, balances.load]) void load()
      },
    },
  )
  useRepeated(() => order.isUnknown.value && ask.run(), 3000)

  function payByWechat(): void {
    chosen.value = 'wxpay'
    if (wechatAmount.value) void pay.run()
  }

  return {
    symbol,
    isCompany,
    coupon,
    due,
    unready,
    coins,
    chosen,
    coin,
    wechat,
    wechatAmount,
    order,
    needsVerification,
    denyWechat,
    pay,
    payByWechat,
    ask,
    standing,
  }
}
