import { computed, reactive, ref, watch } from 'vue'
import { $api } from '@/api'
import { hideToast, showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { causeOf, showRefusal } from '@/kit/refusal'
import { amountText } from '@/lib/amounts'
import { useContract } from '@/market/contracts/contract'
import { pairOf } from '@/market/contracts/names'
import type { Side } from '@/market/contracts/records'
import { contractsKey, contractUnit, unitLabel } from '@/trading/contracts/unit'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { disclosureNeeded, leverageRestricted, onGate, pressAgain } from './gates'
import {
  createOrder,
  findObstacle,
  isOutdated,
  type Obstacle,
  type Press,
  type Problem,
  type WantedOrder,
} from './placing'
import { slippage } from './slippage'
import { orderPlaced, ordersInDoubt, ticket } from './ticket'
import type { OrderForm } from './use-order-form'

/** From the press of an order button to a definite answer: what is in the way, the confirmation, the order. */
export function usePlacing(form: OrderForm) {
  const contract = useContract()
  const session = useSession()
  /** Each refusal shakes what it is about. */
  const shakes = reactive({ amount: 0, BUY: 0, SELL: 0 })
  const popups = reactive({ funds: false, identity: false, coupon: false })
  const pressed = ref<Side>('BUY')

  const standing = () => ({
    isLogin: session.isLogin,
    funds: form.funds.value,
    coupons: form.coupons.coupons.value.length,
    needsIdentity: session.ipCountry === 'CAN' && session.isAuthKnown && !session.hasAdvancedAuth,
    isRestricted: Boolean(session.userInfo.ipInGeoBlockArea && session.userInfo.contractLimitedByGeoBlockArea),
    hasAcknowledged: Boolean(session.userInfo.hasRiskDisclosure && session.userInfo.riskAssessmentQuestionnairePassed),
  })

  /** Whoever types the next order while this one is on its way keeps what they have typed. */
  const entered = () => JSON.stringify([form.entry.amount, form.entry.percent, ticket.isLimit, ticket.price])
  let confirmedEntry = ''

  const order = useOrder<WantedOrder, string>({
    about: ({ contractName, request }) => ({
      rows: [
        {
          label: t(request.side === 'BUY' ? 'ct.ctNew.openLongButton' : 'ct.ctNew.openShortButton'),
          value: pairOf(contractName).title,
        },
        { label: t('ct.amount'), value: `${amountText(request.volume)} ${t(contractsKey)}` },
      ],
      records: { name: 'index', params: { switchTabbarTab: 'trade' } },
    }),
    send: ({ request }) => $api.createOrder(request),
    done(id, { request }) {
      if (entered() === confirmedEntry) {
        form.clear()
        if (ticket.isLimit) form.takeLatest()
      }
      form.entry.coupon = undefined
      showToast(t('ct.orderSuccess'), { icon: 'success' })
      orderPlaced.call({ id, isLimit: request.orderType === 1 })
    },
    refused(answer, { request }) {
      const cause = causeOf(answer)
      if (cause === 'disclosure') disclosureNeeded.call()
      else if (cause === 'region') leverageRestricted.call(request.side)
      else showRefusal(answer)
    },
    settled: form.loadMeans,
  })

  // The confirmation compares the order with the live prices of its own contract.
  watch(
    () => contract.symbol,
    () => (order.isConfirming.value = false),
  )

  const problemText = ({ key, amount, unit = contractUnit.value }: Problem) =>
    t(key, { amount: amount && `${amountText(amount)} ${unitLabel(unit, contract)}` })

  function shake(part: keyof typeof shakes): void {
    shakes[part]++
    vibrateMedium()
  }

  /** A share of nothing is nothing. */
  function tellImpossible(): void {
    for (const { side, isPossible } of [form.long, form.short]) if (!isPossible.value) shake(side)
  }

  function meet(obstacle: Obstacle, side: Side): void {
    const { kind } = obstacle
    order.isConfirming.value = false
    // What is wrong with a typed amount stands under it already.
    const isTold = kind === 'amount' && form.problem.value && !form.entry.percent
    if ('problem' in obstacle && obstacle.problem && !isTold) showToast(problemText(obstacle.problem))
    if (kind === 'login') router.push({ name: side === 'BUY' ? 'login' : 'register' })
    else if (kind === 'transfer') router.push({ name: 'Mutualtransfer', params: { from: 'funds' } })
    else if (kind === 'amount') shake('amount')
    else if (kind === 'payment' || kind === 'capacity') shake(side)
    else if (kind === 'disclosure') disclosureNeeded.call()
    else if (kind === 'leverage') leverageRestricted.call(side)
    else popups[kind] = true
    if (kind === 'capacity') popups.funds = true
  }

  function pressOf(side: Side): Press | undefined {
    const { order } = side === 'BUY' ? form.long : form.short
    const { coupon } = form.entry
    return order.value && { ...order.value, side, isLimit: ticket.isLimit, slippage: slippage.value, coupon }
  }

  /** The user may have agreed to use less than a coupon's trial funds. */
  let takesLess = false
  function press(side: Side, takesCoupon = false): void {
    if (order.isSending.value) return
    pressed.value = side
    takesLess = takesCoupon
    hideToast()
    form.settleAmount()
    if (!session.isLogin) return meet({ kind: 'login' }, side)
    const wanted = pressOf(side)
    const obstacle = wanted && findObstacle(wanted, standing())
    if (obstacle && !(takesCoupon && obstacle.kind === 'coupon')) return meet(obstacle, side)
    const confirmed = wanted && createOrder(wanted)
    if (!confirmed) return
    confirmedEntry = entered()
    order.confirm(confirmed)
  }
  onGate(pressAgain, press)

  // Whoever reads for long confirms what the order costs by then.
  watch(form.latest, latest => {
    const shown = order.isConfirming.value && order.order.value
    if (shown && isOutdated(shown, latest)) press(shown.request.side, takesLess)
  })

  return {
    shakes,
    popups,
    order,
    press,
    tellImpossible,
    goOnWithCoupon: () => press(pressed.value, true),
    /** Whoever has read that the outcome is unknown looks at the lists, and doesn't find the same order ready again. */
    leaveUnknown() {
      form.clear()
      // It serves once, and may have.
      form.entry.coupon = undefined
      void form.coupons.load()
      order.leaveUnknown()
      ordersInDoubt.call()
    },
    problemText,
    sendingSide: computed(() => (order.isSending.value ? order.order.value?.request.side : undefined)),
  }
}
