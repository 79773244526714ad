import { computed, ref } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { causeOf, readable, refusalText, showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { dec } from '@/lib/decimal'
import { summaryOf } from '@/trading/stocks/order-summary'
import { renewStockRows } from '@/trading/stocks/rows'
import type { StockOrderRequest, StockOrderTaken } from '@/trading/stocks/records'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { identityWanted, orderNoted, regionRefused } from './gates'
import { createOrder, splitNotice } from './placing'
import { orderPlaced, ticket } from './ticket'
import type { OrderForm } from './use-order-form'

/** What an order met with instead of being placed. */
type Obstacle = 'funds' | 'deposit' | 'message' | 'personal'

/** From the tap on the order button to a definite answer: one tap is one order. */
export function usePlacing(form: OrderForm) {
  const { stock, coupon, terms } = form
  const session = useSession()
  const obstacle = ref<Obstacle>()
  const message = ref('')
  /** Each new number shakes the amount, which is missing or wrong. */
  const shakes = ref(0)
  /** After a lost answer nothing is ordered by figures from before. */
  const isInDoubt = ref(false)

  /** The user may have gone on to another stock meanwhile, and entered something for it. */
  const isOnScreen = ({ symbol }: StockOrderRequest) => symbol === stock.code

  /** The platform may have taken the order, and a coupon serves once. */
  const letGoOfCoupon = () => void (form.coupons.coupon.value = undefined)

  function finish(request: StockOrderRequest, isNoted: boolean): void {
    letGoOfCoupon()
    if (isOnScreen(request)) ticket.amount = ''
    orderPlaced.call({ waits: isNoted || request.orderType === 'LMT' || stock.marketStatus?.status !== 'TRADING' })
  }

  const order = useOrder<StockOrderRequest, StockOrderTaken | null>({
    about: summaryOf,
    send: request => $api.stockOrderCreate(request),
    done(taken, request) {
      finish(request, false)
      const placed = isOnScreen(request) ? t('ct.orderSuccess') : `${request.symbol}: ${t('ct.orderSuccess')}`
      // Whatever else is to be said, nobody may take the order for one that was refused.
      showToast([placed, readable(taken?.msg)].filter(Boolean).join('\n'), { icon: 'success' })
    },
    refused(answer, request) {
      const cause = causeOf(answer, 'shares')
      if (cause === 'note' || cause === 'notice') {
        const text = refusalText(answer, undefined, 'shares')
        if (cause === 'notice') orderNoted.call(splitNotice(text))
        else show('message', text)
        finish(request, true)
      } else if (cause === 'balance') show('deposit')
      else if (cause === 'disclosure') identityWanted.call()
      else if (cause === 'region') regionRefused.call()
      else showRefusal(answer, undefined, 'shares')
    },
    // Balances follow the lists.
    settled: renewStockRows,
  })

  function show(found: Obstacle, text = ''): void {
    message.value = text
    obstacle.value = found
  }

  function shake(): void {
    shakes.value++
    vibrateMedium()
  }

  const needsMoney = computed(() => ticket.side === 'BUY' && dec.isZero(terms.value.cash) && !coupon.value)

  function press(): void {
    if (order.isSending.value || isInDoubt.value) return
    if (!session.isLogin) return void router.push({ name: 'login' })
    if (storage.get('STOCK_ACCOUNT_MODE') === 'personal') {
      void $api.switchLog({ transferDirection: 'personal' }, { isQuiet: true })
      return show('personal')
    }
    if (needsMoney.value) return show('funds')
    if (form.missing.value) return
    const request = createOrder(ticket, terms.value, {
      stock,
      isForToday: ticket.isForToday,
      payer: form.account.value,
      coupon: coupon.value,
    })
    if (!request) return shake()
    order.confirm(request)
    void order.send()
  }

  function leaveUnknown(): void {
    isInDoubt.value = true
    letGoOfCoupon()
    ticket.amount = ''
    order.leaveUnknown()
    renewStockRows()
  }
  useRepeated(async () => isInDoubt.value && (isInDoubt.value = !(await form.load())), 1000)

  return { order, press, needsMoney, obstacle, message, shakes, isInDoubt, leaveUnknown }
}

export type Placing = ReturnType<typeof usePlacing>
