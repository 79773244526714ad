import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { useLatest } from '@/kit/latest'
import { amountText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { useRate } from '@/money/quotes/rate'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { isPayTypeSaved, payMethodOf } from '../payment-methods/methods'
import { usePayInfo } from '../payment-methods/pay-info'
import type { C2CSupportedCoin } from '../records'
import { boundsOf, createOffer, findProblem, isWithin, type OfferForm, startRange } from './publish'

/** A merchant's offer to sell coins or to buy them, until the mailed code publishes it. */
export function usePublish(isSale: boolean) {
  const session = useSession()
  const coins = shallowRef<C2CSupportedCoin[]>([])
  const form = reactive<OfferForm>({
    isSale,
    inCoins: true,
    fiat: session.ipCountry === 'CAN' ? 'CAD' : 'CNY',
    coin: 'USDT',
    price: '',
    total: '',
    range: ['0', '0'],
    payTypes: [],
  })
  const balance = useBalance(() => form.coin)
  const { info } = usePayInfo()
  const { price: rate } = useRate(
    () => form.coin,
    () => form.fiat,
  )
  const latest = useLatest()
  const showsProblem = ref(false)

  async function loadCoins(): Promise<void> {
    if (coins.value.length) return
    const found = await latest($api.c2csupportCoin({}))
    if (found?.answer?.code === 200) coins.value = found.answer.result ?? []
  }
  onPageShow(loadCoins)

  /** The market's price stands in the field until the merchant has set one for this coin and currency. */
  const hasOwnPrice = ref(false)
  watch([() => form.coin, () => form.fiat], () => {
    Object.assign(form, { price: '', total: '', payTypes: [] })
    hasOwnPrice.value = false
  })
  watch(rate, price => {
    if (!hasOwnPrice.value) form.price = dec.cut(price, 2) ?? ''
  })
  function setPrice(price: string): void {
    hasOwnPrice.value = true
    form.price = price
  }

  const rule = computed(() => coins.value.find(({ coin }) => coin === form.coin))
  const bounds = computed(() => boundsOf(form, rule.value))
  /** What customers may take follows the total until the merchant has set it. */
  const hasOwnRange = ref(false)
  watch(
    () => form.total,
    () => (hasOwnRange.value = false),
  )
  watch([() => form.total, bounds], () => {
    if (hasOwnRange.value && isWithin(form.range, form.total, bounds.value)) return
    form.range = startRange(form.total, bounds.value) ?? form.range
  })
  function setRange(range: OfferForm['range']): void {
    hasOwnRange.value = true
    form.range = range
  }
  watch(
    () => form.inCoins,
    () => (form.total = ''),
  )

  // A way of payment that was just added joins those that are chosen, if it pays in this currency.
  watch(info, saved => {
    const added = handOver.take('p2pAddedPayType')
    const fits = added && saved && isPayTypeSaved(saved, added) && payMethodOf(added)?.currency === form.fiat
    if (fits && !form.payTypes.includes(added)) form.payTypes = [...form.payTypes, added]
  })

  const problem = computed(() => findProblem(form, bounds.value, balance.available.value))
  const unit = computed(() => (form.inCoins ? form.coin : form.fiat))
  const problemText = computed(() => {
    if (!problem.value) return undefined
    const { least, most } = bounds.value
    const texts = {
      coin: () => t('c2c.limitsUnknown'),
      total: () => t('ct.pleaseEnterValidQuantity'),
      least: () => t('c2c.atLeast', { amount: `${amountText(least)} ${unit.value}` }),
      most: () => t('c2c.atMost', { amount: `${amountText(most)} ${unit.value}` }),
      balance: () => t('ct.exceedAvailableBalance'),
      price: () => t(isSale ? 'ct.setValidSellRate' : 'ct.setValidPurchaseRate'),
      methods: () => t('ct.pleaseSelectPayMethod'),
    }
    return texts[problem.value]()
  })

  function publish(): void {
    showsProblem.value = true
    if (problem.value) return
    handOver.put('p2pChange', { type: 'c2cPublishOrder', body: createOffer(form) })
    router.push({ name: 'c2cEmailVerify' })
  }

  return {
    form,
    coins,
    info,
    rate,
    bounds,
    unit,
    available: computed(() =>
      form.inCoins ? balance.available.value : dec.cut(dec.mul(balance.available.value, form.price), 2),
    ),
    problem: computed(() => (showsProblem.value ? problem.value : undefined)),
    problemText,
    setPrice,
    setRange,
    publish,
  }
}
