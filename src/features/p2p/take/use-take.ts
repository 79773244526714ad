import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { showRefusal } from '@/kit/refusal'
import { amountText } from '@/lib/amounts'
import { useBalance } from '@/money/balance/balance'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { fiatCode } from '../currency'
import { usePayInfo } from '../payment-methods/pay-info'
import type { C2CAdvert, C2CSupportedCoin, PayType, TradeWish } from '../records'
import {
  asksForIdentity,
  boundsOf,
  choosePayType,
  createWish,
  findProblem,
  isPurchase,
  largestEntry,
  spendable,
  summarize,
  type TakeForm,
} from './take'

/** A merchant's offer, until an order has come of it. */
export function useTake(offer: C2CAdvert) {
  const isBuying = isPurchase(offer)
  const fiat = fiatCode(offer.fait)
  const form = reactive<TakeForm>({ inCoins: false, amount: '' })
  watch(
    () => form.inCoins,
    () => (form.amount = ''),
  )

  const coins = shallowRef<C2CSupportedCoin[]>([])
  onPageShow(async () => {
    if (coins.value.length) return
    const reply = await $api.c2csupportCoin({}, { isQuiet: true })
    if (reply?.code === 200) coins.value = reply.result ?? []
  })
  const balance = useBalance(isBuying ? '' : offer.coin)
  const means = computed(() => ({
    decimals: coins.value.find(({ coin }) => coin === offer.coin)?.coinDecimalCount ?? 8,
    available: balance.available.value,
  }))

  const { info, load: loadAccounts } = usePayInfo()
  watch(
    info,
    saved => {
      const added = saved && !isBuying ? handOver.take('p2pAddedPayType') : undefined
      form.payType = choosePayType(offer, saved, { chosen: form.payType, added })
    },
    { immediate: true },
  )

  const unit = computed(() => (form.inCoins ? offer.coin : fiat))
  const bounds = computed(() => boundsOf(offer, form.inCoins, means.value))
  const problem = computed(() => {
    const found = findProblem(offer, form, means.value)
    if (!found) return undefined
    const amount = (limit?: string) => ({ amount: `${amountText(limit)} ${unit.value}` })
    const texts = {
      least: () => t('c2c.atLeast', amount(bounds.value.least)),
      most: () => t('c2c.atMost', amount(bounds.value.most)),
      balance: () => t('order.notEnough'),
    }
    return texts[found]()
  })

  // Felt once the user has stopped typing.
  watch(problem, (text, _, onCleanup) => {
    const timer = text && setTimeout(vibrateMedium, 500)
    onCleanup(() => clearTimeout(timer))
  })

  const needsIdentity = ref(false)
  const order = useOrder<TradeWish, string>({
    send: (wish, userExJson) => $api.c2cOrderCreate({ ...wish, userExJson }),
    done(orderNo) {
      showToast(t('ct.orderSuccess'))
      // In the place of this page: going back must not lead to a form that is ready to be sent again.
      router.replace({ name: isBuying ? 'progressBuy' : 'progressSell', params: { orderNo } })
    },
    refused(answer) {
      if (asksForIdentity(answer)) needsIdentity.value = true
      else showRefusal(answer)
    },
    settled: balance.load,
  })

  return {
    isBuying,
    fiat,
    form,
    info,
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
    choose: (type: PayType) => (form.payType = type),
  }
}

export type Take = ReturnType<typeof useTake>
