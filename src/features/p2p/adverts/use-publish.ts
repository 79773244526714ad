/*
 * Holds a merchant's offer while it is filled in, and passes it on for confirmation by a mailed
 * code. The market rate and the total fill in the price and the range until the merchant sets
 * these by hand; two flags remember that. The limits follow from the form and the coin's rule, and
 * the first problem found against them and the balance stops publishing.
 */
import { computed, reactive, ref, watch } from 'vue'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { amountText } from '@/lib/amounts'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { useSupportedCoins } from '../coins'
import { findHomeCurrency } from '../currency'
import { useMarketRate } from '../market-rate'
import { payMethodOf } from '../payment-methods/methods'
import { useAddedPayType, usePayInfo } from '../payment-methods/pay-info'
import { isPayTypeSaved } from '../payment-methods/saved'
import { homeCurrency } from '../region'
import { boundsOf, createOffer, findProblem, mostOf, type OfferForm, startRange } from './publish'

/** A merchant's offer to sell coins or to buy them, until the mailed code publishes it. */
export function usePublish(isSale: boolean) {
  const session = useSession()
  const { answer: coins } = useSupportedCoins()
  const form = reactive<OfferForm>({
    isSale,
    inCoins: true,
    fiat: homeCurrency(session.ipCountry),
    coin: 'USDT',
    price: '',
    total: '',
    range: ['0', '0'],
    payTypes: [],
  })
  const balance = useBalance(() => form.coin)
  const { info } = usePayInfo()
  const rate = useMarketRate(
    () => form.coin,
    () => form.fiat,
  )
  // The problem is kept from the caller until the first attempt to publish; problemText is not
  // held back.
  const showsProblem = ref(false)

  /** The market's price stands in the field until the merchant has set one for this coin and currency. */
  const hasOwnPrice = ref(false)
  // The home currency arrives late. This flag keeps it from replacing a currency that was picked
  // meanwhile.
  let isFiatChosen = false
  watch(
    () => form.fiat,
    () => (isFiatChosen = true),
  )
  // A price and the ways of payment hold for one pair only, so a new coin or currency clears them
  // and lets the market's price in again.
  watch([() => form.coin, () => form.fiat], () => {
    Object.assign(form, { price: '', payTypes: [] })
    hasOwnPrice.value = false
  })
  void findHomeCurrency().then(home => {
    if (!form.total && !hasOwnPrice.value && !form.payTypes.length && !isFiatChosen) form.fiat = home
  })
  // A rate of 7.2391 is written as 7.23. An unknown rate empties the field.
  watch(rate, price => {
    if (!hasOwnPrice.value) form.price = dec.cut(price, 2) ?? ''
  })
  function setPrice(price: string): void {
    hasOwnPrice.value = true
    form.price = price
  }

  // Until the coins are loaded there is no rule, and boundsOf then works without the platform's
  // limits.
  const rule = computed(() => coins.value?.find(({ coin }) => coin === form.coin))
  const bounds = computed(() => boundsOf(form, rule.value))
  /** What customers may take follows the total until the merchant has set it. From then on nothing else changes it. */
  const hasOwnRange = ref(false)
  // The bounds are watched too, because in a currency they move with the price. A total that isn't
  // positive leaves the range as it was.
  watch([() => form.total, bounds], () => {
    if (!hasOwnRange.value) form.range = startRange(form.total, bounds.value) ?? form.range
  })
  function setRange(range: OfferForm['range']): void {
    hasOwnRange.value = true
    // In a currency they were set at this price.
    if (!form.inCoins) hasOwnPrice.value = true
    form.range = range
  }
  // The old total and limits were numbers in another unit: 100 coins must not turn into 100 of a
  // currency.
  watch([() => form.inCoins, () => form.coin, () => form.fiat], () => {
    form.total = ''
    hasOwnRange.value = false
  })

  const takeAdded = useAddedPayType()
  // A way of payment that was just added joins those that are chosen, if it pays in this currency.
  watch(info, saved => {
    const added = takeAdded()
    // The way must be saved and pay in the form's currency, or the offer would name one that can't
    // be used.
    const fits = added && saved && isPayTypeSaved(saved, added) && payMethodOf(added)?.currency === form.fiat
    if (fits && !form.payTypes.includes(added)) form.payTypes = [...form.payTypes, added]
  })

  const problem = computed(() => findProblem(form, bounds.value, balance.available.value))
  const unit = computed(() => (form.inCoins ? form.coin : form.fiat))
  // The texts are functions, so only the one for the present problem is built.
  const problemText = computed(() => {
    if (!problem.value) return undefined
    const { least, most } = bounds.value
    const texts = {
      total: () => t('ct.pleaseEnterValidQuantity'),
      least: () => t('c2c.atLeast', { amount: `${amountText(least)} ${unit.value}` }),
      most: () => t('c2c.atMost', { amount: `${amountText(most)} ${unit.value}` }),
      balance: () => t('ct.exceedAvailableBalance'),
      unknownBalance: () => t('c2c.waitsForBalance'),
      price: () => t(isSale ? 'ct.setValidSellRate' : 'ct.setValidPurchaseRate'),
      range: () =>
        t('c2c.rangeOutside', {
          least: `${amountText(bounds.value.lowest)} ${unit.value}`,
          most: `${amountText(mostOf(form.total, bounds.value))} ${unit.value}`,
        }),
      methods: () => t('ct.pleaseSelectPayMethod'),
    }
    return texts[problem.value]()
  })

  function publish(): void {
    showsProblem.value = true
    if (problem.value) return
    // The offer is put down before the route changes, so it is there when the next page looks for
    // it.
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
