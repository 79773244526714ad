import type { Ref } from 'vue'
import { $api, type ApiResponse, type RequestOptions, rowsOf } from '@/api'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { t } from '@/i18n'
import type { Ending } from '@/kit/choice'
import { dec, type Figure } from '@/lib/decimal'
import { readRecord } from '@/lib/values'
import { pairOf } from '@/market/contracts/names'
import { forThisLogin } from '@/store/session'
import { directionKey } from '../amounts'
import type { ClosingOrder } from '../close-position'
import { sizeText } from './figures'
import { ownProfit, profitOf, profitText } from '../profit'
import type { ContractPosition } from '../records'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'

type Answer = Promise<ApiResponse<unknown> | undefined>

/** Something that can't be taken back: what the user reads before, and what is sent when they agree. */
export interface Question<Order extends object = object> {
  title: string
  text: string
  /** They follow the market while the user reads. */
  rows?: () => SummaryLine[]
  confirmText: string
  /** What is meant as things stand now, in the words of the request. What the user has read is what is sent. */
  order(): Order
  send(order: Order, options: RequestOptions): Answer
  /** Tells when what it is about is over. */
  about?: Ending
  /** What the user reads when it was carried out, and when nobody knows. */
  done: string
  unknown: string
  /** The user may have asked not to be asked again. */
  habit?: Habit
}

interface Habit {
  isOn(): boolean
  begin(): void
}

const isSet = (value: unknown) => value === true || value === 'true'

export const closesAtOnce: Habit = {
  isOn: () => isSet(storage.get('allCloseNoTip')),
  begin: () => storage.set('allCloseNoTip', true),
}

/** Every user of the phone decides for themselves. An older app kept one answer for all, which counts for nobody. */
export const closesAllAtOnce: Habit = {
  isOn: () => isSet(readUsers()[signedIn.uid]),
  begin: () => storage.set('allCloseOut', { ...readUsers(), [signedIn.uid]: true }),
}

const readUsers = () => readRecord<Record<string, unknown>>(storage.get('allCloseOut')) ?? {}

/** Closes the whole of a position at the market, as much as it is when the user agrees. */
export function askToClose(
  position: () => ContractPosition,
  last: Ref<Figure>,
  about: Ending,
): Question<Omit<ClosingOrder, 'price'>> {
  const { title, quote } = pairOf(position().contractName)
  const profit = () => ownProfit(position(), profitOf(position(), last.value))
  return {
    title: t('ct.closeWhole', { symbol: title }),
    text: t('ct.ctNew.marketPricePosition'),
    rows: () => [
      {
        label: t('ct.ctNew.direction'),
        value: `${t(directionKey('OPEN', position().side))} ${position().leverageLevel}x`,
      },
      { label: t('ct.positionSize'), value: sizeText(position()) },
      { label: t('ct.ctNew.expectedPnL'), value: `${profitText(profit())} ${quote}` },
    ],
    confirmText: t('ct.confirmClose'),
    order() {
      const { contractId, positionId, volume } = position()
      return { contractId, positionId, orderType: 2, volume: String(volume) }
    },
    // The platform takes the market's price, whatever stands here.
    send: order => $api.closePosition({ ...order, price: dec.plain(last.value) ?? '' }),
    done: t('contractPanel.closed'),
    unknown: t('ct.closingUnknown'),
    habit: closesAtOnce,
    about,
  }
}

/**
 * What was about to be closed may have been filled meanwhile: only what is left now is closed, and nobody else's. Where that
 * can't be read, all that the user saw is: with its orders gone, nothing else would close the position.
 */
async function closeRest(position: ContractPosition, options: RequestOptions): Answer {
  const { contractId, positionId } = position
  const cancelled = await forThisLogin($api.allback({ contractId }, options))
  if (cancelled?.code !== 200) return cancelled
  const reply = await forThisLogin(
    $api.currentPosition({ pageNum: 1, pageSize: 100, contractSymbolId: contractId }, options),
  )
  if (!reply) return undefined
  const { volume } = rowsOf(reply.result).find(one => one.positionId === positionId) ?? position
  return $api.closePosition({ contractId, positionId, orderType: 2, price: '', volume: String(volume) }, options)
}

/** Open orders are about to close a part of it, so they have to go first. */
export function askToCancelAndClose(position: ContractPosition, about: Ending): Question {
  const { contractId, positionId, contractName } = position
  const symbol = pairOf(contractName).title
  return {
    title: t('ct.ordersCloseIt'),
    text: t('ct.limitCloseExists', { symbol }),
    confirmText: t('ct.cancelAndMarketClose'),
    order: () => ({ cancelAndClose: positionId, contractId }),
    send: (_, options) => closeRest(position, options),
    about,
    done: t('contractPanel.closed'),
    unknown: t('ct.closingUnknown'),
  }
}

/** One contract, or all when there is none. */
export interface Scope {
  contractId?: number
  /** Such as BTCUSDT. */
  symbol: string
}

const bodyOf = ({ contractId }: Scope) => (contractId === undefined ? {} : { contractId })

export function askToCloseAll(scope: Scope): Question {
  const isOne = scope.contractId !== undefined
  return {
    title: isOne ? t('ct.closeAllOf', { symbol: scope.symbol }) : t('ct.closeAllPositions'),
    text: isOne ? t('ct.closeAllOfText', { symbol: scope.symbol }) : t('ct.oneClickCloseFull'),
    confirmText: t('contractPanel.confirmCloseAll'),
    order: () => ({ closeAll: bodyOf(scope) }),
    send: () => $api.closePositionAll(bodyOf(scope)),
    done: t('contractPanel.closed'),
    unknown: t('ct.closingUnknown'),
    habit: closesAllAtOnce,
  }
}

export function askToCancelAll(scope: Scope): Question {
  const isOne = scope.contractId !== undefined
  return {
    title: isOne ? t('ct.cancelAllOf', { symbol: scope.symbol }) : t('contractPanel.cancelAll'),
    text: isOne ? t('ct.cancelAllOfText', { symbol: scope.symbol }) : t('contractPanel.cancelAllText'),
    confirmText: t('ct.cancelAllOrders'),
    order: () => ({ cancelAll: bodyOf(scope) }),
    send: () => $api.allback(bodyOf(scope)),
    done: t('ct.orderCancelSuccess'),
    unknown: t('ct.cancelUnknown'),
  }
}
