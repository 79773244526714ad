import { computed, ref } from 'vue'
import { $api, type Sends } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import { dec } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { isOne } from '@/store/records'
import { useSession } from '@/store/session'
import { leadOn } from '../lead-on'
import { formFor, nextStep, useStanding } from '../standing'
import { useApplicantKind } from '../start/options'
import { findDue } from './fees'
import { useCoupon } from './use-coupon'
import { useFeeCoins } from './use-fee-coins'
import { type FeeQuestion, useFees } from './use-fees'
import { useWechat } from './use-wechat'

/** The fee of a first application: paid once, from a balance or with WeChat, for exactly the accounts that were chosen. */
export function useOpeningFee() {
  const { options } = usePage()
  const symbol = options.currency || options.symbol || ''
  const isCompany = useApplicantKind()
  const { coupon, recheck } = useCoupon()
  const question = (): FeeQuestion => ({ symbol, isCompany, ...(coupon.value && { coupon: coupon.value }) })

  const fees = useFees(question)
  const { loading: balances, coins, chosen, coin } = useFeeCoins(question, 0)
  const yuan = useLoaded((asked: FeeQuestion) => $api.wxPayCoupon(asked, { isQuiet: true }), { of: question })
  const due = computed(() => fees.answer.value && findDue(fees.answer.value))
  const wechatAmount = computed(() => dec.plain(yuan.answer.value?.payCoupon))
  /** What the page can't do without yet. */
  const unready = computed(() => [fees, balances].find(({ state }) => state.value !== 'ready'))

  const standing = useStanding(known => leadOn(known, symbol))
  const fillIn = () => router.replace(formFor({ asset: symbol, type: isCompany }))
  const wechat = useWechat(() => ({ ...question(), amount: wechatAmount.value ?? '' }), fillIn)

  /** The price, the balances and the coupon may all have changed. */
  const renew = () => [recheck, fees.load, balances.load, yuan.load].forEach(load => void load())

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
      renew()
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

  const { isOnTop } = usePlace()
  const pay = useSubmit(async () => {
    const [paidWith, fee, asked] = [coin.value?.symbol, due.value, question()]
    if (!(await isVerified())) return
    if (chosen.value === 'wxpay') return void (wechat.isOpen.value = true)
    if (!paidWith || !fee) return
    // It may have been paid meanwhile, with WeChat or on another phone.
    const known = await standing.load()
    if (!known) showToast(t('ct.networkPoor'))
    // Who looks at another page by now pays nothing.
    if (!known || nextStep(known) !== 'pay' || !isOnTop()) return
    const { symbol: asset, ...rest } = asked
    order.confirm({ coin: paidWith, amount: fee.full, asset, ...rest })
    await order.send()
  })

  /** After a request without an answer only the platform knows whether the fee was taken. */
  const ask = useSubmit(async () => {
    const known = await standing.load()
    if (!known || nextStep(known) !== 'pay' || isOnItsWay.value) return
    order.leaveUnknown()
    showToast(t('accountOpening.notPaid'))
    renew()
  })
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
    pay,
    payByWechat,
    ask,
    standing,
  }
}
