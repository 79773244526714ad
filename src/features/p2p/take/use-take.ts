/*
 * Keeps the form for taking an offer and carries it through to an order. The typed amount, the
 * offer's limits, the coin's decimals and the balance feed computed values: bounds, problem, sides
 * and the wish that can be sent. `useOrder` describes that wish, sends it and then leads to the
 * order's page or handles the refusal. After a refusal the offer is fetched again and updated in
 * place, so all that is computed from it follows. The direction and the currency are read once, at
 * the start, and stay.
 */
import { computed, reactive, ref, shallowReactive, watch } from 'vue'
import { $api, rowsOf } from '@/api'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { isAboutIdentity, showRefusal } from '@/kit/refusal'
import { amountText } from '@/lib/amounts'
import { moneyText } from '@/lib/currencies'
import { useBalance } from '@/money/balance/balance'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { forThisLogin } from '@/store/session'
import { useSupportedCoins } from '../coins'
import { fiatCode } from '../currency'
import { useMarketRate } from '../market-rate'
import { useAddedPayType, usePayInfo } from '../payment-methods/pay-info'
import type { C2CAdvert, PayType, TradeWish } from '../records'
import {
  boundsOf,
  choosePayType,
  createWish,
  decimalsOf,
  findProblem,
  isOpenHow,
  isPurchase,
  largestEntry,
  sidesOf,
  spendable,
  summarize,
  type TakeForm,
} from './take'

/** A merchant's offer, until an order has come of it. */
export function useTake(chosen: C2CAdvert) {
  // A copy, so that a renewal doesn't write into the caller's advert. It is reactive at its top
  // level, which is where `renewOffer` assigns the new fields.
  const offer = shallowReactive({ ...chosen })
  const isBuying = isPurchase(offer)
  const fiat = fiatCode(offer.fait)
  const form = reactive<TakeForm>({ inCoins: false, amount: '' })
  // A number means something else in the other unit: 100 typed as money would otherwise stand
  // there as 100 coins.
  watch(
    () => form.inCoins,
    () => (form.amount = ''),
  )

  const { answer: coins } = useSupportedCoins()
  const rate = useMarketRate(offer.coin, fiat)
  const balance = useBalance(isBuying ? '' : offer.coin)
  const means = computed(() => ({
    decimals: decimalsOf(offer, coins.value?.find(({ coin }) => coin === offer.coin)?.coinDecimalCount),
    available: balance.available.value,
  }))

  const { info, load: loadAccounts } = usePayInfo()
  const takeAdded = useAddedPayType()
  /** What was chosen last, also when it can't be used any more. */
  const lastType = ref<PayType>()
  watch(
    info,
    saved => {
      // Asked for only when the saved accounts are there and the user sells, so it isn't called on
      // the first run while `info` is still empty.
      const added = saved && !isBuying ? takeAdded() : undefined
      form.payType = choosePayType(offer, saved, { chosen: lastType.value, added })
      // An empty result doesn't overwrite the last type. If a chosen type stops being usable,
      // `form.payType` is undefined while `lastType` still holds it, and from that difference
      // `gone` gets its text.
      lastType.value = form.payType ?? lastType.value
    },
    { immediate: true },
  )

  const unit = computed(() => (form.inCoins ? offer.coin : fiat))
  const bounds = computed(() => boundsOf(offer, form.inCoins, means.value))
  const problem = computed(() => {
    const found = findProblem(offer, form, means.value)
    if (!found) return undefined
    const amount = (limit?: string) => ({ amount: `${amountText(limit)} ${unit.value}` })
    // Functions, so that only the text of the problem that was found is put together.
    const texts = {
      least: () => t('c2c.atLeast', amount(bounds.value.least)),
      most: () => t('c2c.atMost', amount(bounds.value.most)),
      balance: () => t('order.notEnough'),
    }
    return texts[found]()
  })

  // Felt once the user has stopped typing.
  watch(problem, (text, _, onCleanup) => {
    // A problem that changes or goes within half a second has its timer cleared before the next
    // run. Without a text there is no timer, and `clearTimeout` ignores undefined.
    const timer = text && setTimeout(vibrateMedium, 500)
    onCleanup(() => clearTimeout(timer))
  })

  /** Others take of the same offer meanwhile, so a refusal may mean that its limits are old. */
  async function renewOffer(): Promise<void> {
    const search = { pageNum: 1, pageSize: 50, shopId: offer.shopId, type: offer.type }
    const reply = await forThisLogin($api.shopOrderList(search, { isQuiet: true }))
    // False or undefined when the request fails or the offer isn't among these 50; the offer on
    // the page then stays as it is.
    const newest = reply?.code === 200 && rowsOf(reply.result).find(({ orderNo }) => orderNo === offer.orderNo)
    if (newest) Object.assign(offer, newest)
  }

  const needsIdentity = ref(false)
  const order = useOrder<TradeWish, string>({
    about(wish) {
      const { coins, money } = sidesOf(wish)
      return {
        rows: [
          { label: t(isBuying ? 'c2c.youBuy' : 'c2c.youSell'), value: `${amountText(coins)} ${offer.coin}` },
          { label: t(isBuying ? 'c2c.youPay' : 'c2c.youReceive'), value: moneyText(fiat, money) },
        ],
        records: { name: 'C2Corder' },
      }
    },
    send: (wish, userExJson) => $api.c2cOrderCreate({ ...wish, userExJson }),
    done(orderNo) {
      showToast(t('ct.orderSuccess'))
      // In the place of this page: going back must not lead to a form that is ready to be sent again.
      if (orderNo) router.replace({ name: isBuying ? 'progressBuy' : 'progressSell', params: { orderNo } })
      // Without its number it is still found among the others.
      else router.replace({ name: 'C2Corder' })
    },
    refused(answer) {
      if (isAboutIdentity(answer)) needsIdentity.value = true
      else showRefusal(answer)
      // Not waited for, and done after either kind of refusal.
      void renewOffer()
    },
    settled: balance.load,
  })

  return {
    offer,
    isBuying,
    isOpenHow: isOpenHow(offer),
    fiat,
    form,
    info,
    rate,
    unit,
    bounds,
    decimals: computed(() => (form.inCoins ? means.value.decimals : 2)),
    sides: computed(() => summarize(offer, form, means.value)),
    coinsLeft: balance.available,
    available: computed(() => spendable(offer, form.inCoins, means.value)),
    largest: computed(() => largestEntry(offer, form.inCoins, means.value)),
    problem,
    wish: computed(() => createWish(offer, form, means.value)),
    order,
    needsIdentity,
    loadAccounts,
    // Both are set, because the watcher on `info` hands `lastType` to `choosePayType`: the choice
    // is thus known when the accounts are loaded again.
    choose: (type: PayType) => (form.payType = lastType.value = type),
    /** Why none is chosen, where one was. */
    gone: computed(() => (lastType.value !== undefined && form.payType === undefined ? t('choice.gone') : undefined)),
  }
}

export type Take = ReturnType<typeof useTake>
