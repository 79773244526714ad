import { computed, ref } from 'vue'
import { $api, type Sends } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useRepeated } from '@/kit/repeat'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { dec } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import { usePriced } from '@/money/totals/priced'
import { router } from '@/router/router'
import { isOne } from '@/store/records'
import { useSession } from '@/store/session'
import { useLeadOn } from '../lead-on'
import { formFor } from '../standing'
import { useApplicantKind } from '../start/options'
import { findDue } from './fees'
import { useFeeCoins } from './use-fee-coins'
import { type FeeQuestion, useFees } from './use-fees'
import { useWechat } from './use-wechat'

/** The fee of a first application: paid once, from a balance or with WeChat, for exactly the accounts that were chosen. */
export function useOpeningFee() {
  const { options } = usePage()
  const symbol = options.currency || options.symbol || ''
  const isCompany = useApplicantKind()
  const coupon = ref('')
  const question = computed<FeeQuestion>(() => ({ symbol, isCompany, ...(coupon.value && { coupon: coupon.value }) }))

  const fees = useFees(question)
  const { coins, chosen, coin } = useFeeCoins(question, 0)
  const yuan = usePriced(
    () => JSON.stringify(question.value),
    (asked, options) => $api.wxPayCoupon(JSON.parse(asked) as FeeQuestion, options),
  )
  const due = computed(() => fees.value.value && findDue(fees.value.value))
  const wechatAmount = computed(() => dec.plain(yuan.value.value?.payCoupon))

  const leadOn = useLeadOn(symbol)
  const { isOnTop } = usePlace()
  /** A look at the platform may have led on already. */
  const fillIn = () => isOnTop() && router.replace(formFor({ asset: symbol, type: isCompany }))
  const wechat = useWechat(() => ({ ...question.value, amount: wechatAmount.value ?? '' }), fillIn)

  const load = (loading?: { isQuiet: boolean }) =>
    Promise.all([fees.load(loading), coins.load(loading), yuan.load({ isQuiet: true })])

  /** Until the request has ended, nobody can say that nothing was paid. */
  const isOnItsWay = ref(false)
  const order = useOrder<Sends<'openApplicationCommission'>, null>({
    about: fee => ({
      rows: [{ label: t('fiatBankNew.newAccount'), value: fee.asset }],
      text: t('accountOpening.feeUnknown'),
    }),
    async send(fee) {
      isOnItsWay.value = true
      try {
        return await $api.openApplicationCommission(fee, { isQuiet: true })
      } finally {
        isOnItsWay.value = false
      }
    },
    done: fillIn,
    refused(answer) {
      showRefusal(answer)
      void load({ isQuiet: true })
    },
  })

  /** Nobody pays for an account that the bank can't open for them yet. */
  const needsVerification = ref(false)
  async function isVerified(): Promise<boolean> {
    const verification = await useSession().getUserAuthInfo()
    if (!verification) showToast(t('accountOpening.verificationUnknown'))
    else if (!isOne(verification.kyc)) needsVerification.value = true
    return isOne(verification?.kyc)
  }

  const pay = useSubmit(async () => {
    const [paidWith, fee, asked] = [coin.value?.symbol, due.value, question.value]
    if (!(await isVerified()) || !isOnTop()) return
    if (chosen.value === 'wxpay') return void (wechat.isOpen.value = true)
    if (!paidWith || !fee) return
    // It may have been paid meanwhile, with WeChat or on another phone.
    const step = await leadOn()
    if (!step) showToast(t('ct.networkPoor'))
    if (step !== 'pay') return
    const { symbol: asset, ...rest } = asked
    order.confirm({ coin: paidWith, amount: fee.full, asset, ...rest })
    await order.send()
  })

  /** After a request without an answer only the platform knows whether the fee was taken. */
  const ask = useSubmit(async () => {
    if ((await leadOn()) !== 'pay' || isOnItsWay.value) return
    order.leaveUnknown()
    showToast(t('accountOpening.notPaid'))
    void load({ isQuiet: true })
  })
  useRepeated(() => order.isUnknown.value && ask.run(), 3000)

  onPageShow(() => {
    void leadOn()
    void load()
  })
  // What a balance gives for the fee moves with its price.
  useRepeated(() => coins.load({ isQuiet: true }), 30_000)

  function payByWechat(): void {
    chosen.value = 'wxpay'
    if (wechatAmount.value) void pay.run()
  }

  return {
    symbol,
    coupon,
    due,
    fees,
    coins,
    chosen,
    coin,
    wechat,
    wechatAmount,
    order,
    needsVerification,
    pay,
    payByWechat,
    ask,
    leadOn,
    load,
  }
}
