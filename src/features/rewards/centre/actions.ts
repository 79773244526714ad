import { emit } from '@/host/events'
import type { TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { Reward } from '@/money/coupons/reward'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'

/** What the user can do with a reward: use it up here, or go where it is of use. */
export interface RewardAction {
  text: TextKey
  /** Nothing when it is used here. */
  open?: () => void
}

export const openContracts = () => switchTabbar({ tab: 'trade' })
export const openStocks = () => switchTabbar({ tab: 'us' })
export const openStockOrders = () => switchTabbar({ tab: 'us', params: { currentTab: 1 } })
export const openStatement = () => void router.push({ name: 'orderHistory' })

function openPositions(): void {
  openContracts()
  // The tab's own showing comes first.
  setTimeout(() => emit('switchToPositionTab', { tab: 1 }), 300)
}

const openMarket = ({ marketType }: Reward) => (marketType === 2 ? openStocks : openContracts)

const openBox = ({ id, boxId }: Reward) => router.push({ name: 'blindbox', params: { boxId, userBoxId: id } })

const openGoods = ({ id }: Reward) => router.push({ name: 'rewardGoodsDetail', params: { id } })

function actionWhenFree(reward: Reward): RewardAction {
  switch (reward.kind) {
    case 'TRIAL':
    case 'COMPENSATE':
      return { text: 'reward.goToUse', open: openMarket(reward) }
    case 'BLINDBOX':
      return { text: 'reward.goToUnlock', open: () => void openBox(reward) }
    case 'GOODS':
      return { text: 'reward.receive', open: () => void openGoods(reward) }
    case 'FEE':
      return { text: 'reward.activate' }
    default:
      return { text: 'reward.receive' }
  }
}

function actionInUse(reward: Reward): RewardAction | undefined {
  switch (reward.kind) {
    case 'TRIAL':
    case 'COMPENSATE':
      return { text: 'reward.viewPosition', open: openMarket(reward) }
    case 'STOCK':
      return reward.isFilled
        ? { text: 'reward.viewPosition', open: openStocks }
        : { text: 'reward.viewEntrust', open: openStockOrders }
    case 'FEE':
      return { text: 'reward.goToTrade', open: openMarket(reward) }
    case 'CASH':
      return { text: 'reward.goToTrade', open: openPositions }
    default:
      return undefined
  }
}

const hasMarket = ({ kind, marketType }: Reward) => !['TRIAL', 'COMPENSATE'].includes(kind) || marketType <= 2

/** Nothing for what is locked or over, or whose state this version doesn't know. */
export function actionOf(reward: Reward): RewardAction | undefined {
  const { kind, state, isUnlocked } = reward
  if (kind === 'CASH' && state === 'used') return { text: 'reward.viewAssets', open: openStatement }
  if (!isUnlocked || !hasMarket(reward)) return undefined
  if (state === 'free') return actionWhenFree(reward)
  return state === 'inUse' ? actionInUse(reward) : undefined
}

/** What a share given to the user is worth in dollars, where the platform tells its price. */
export function worthInDollars({ amount, worth }: Reward): string | undefined {
  const value = dec.mul(amount, worth.price)
  return dec.isPositive(value) ? value : undefined
}
