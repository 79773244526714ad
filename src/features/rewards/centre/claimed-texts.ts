import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { moneyText } from '@/lib/currencies'
import { balanceText } from '@/money/balance/account-coins'
import { openContracts, openStatement, openStockOrders, openStocks, worthInDollars } from './actions'
import { cashCoin } from './facts'
import type { Claimed } from './use-claims'

interface Told {
  title: string
  text?: string
  /** What the user has now. */
  figure?: string
  rows?: { label: string; value: string }[]
  next?: { text: TextKey; open: () => void }
}

const statement = { text: 'reward.viewAssets', open: openStatement } as const

/** What the user reads once a reward was used. */
export function tellClaimed({ reward, outcome }: Claimed): Told {
  const { kind, amount, worth, marketType } = reward
  const openMarket = marketType === 2 ? openStocks : openContracts
  if (outcome === 'unknown') {
    return {
      title: t('reward.unknownTitle'),
      text: t('reward.unknownText'),
      next: kind === 'CASH' ? statement : undefined,
    }
  }
  switch (kind) {
    case 'STOCK': {
      const isWaiting = outcome === 'waits'
      return {
        title: t(isWaiting ? 'reward.stockGiftOrdered' : 'reward.receiveSuccess'),
        text: t(isWaiting ? 'reward.stockGiftDistributedPending' : 'reward.stockGiftDistributed'),
        figure: `${amountText(amount)} ${worth.symbol ?? t('coupon.unit.shares')}`,
        rows: [{ label: t('reward.worth'), value: moneyText('USD', worthInDollars(reward)) }],
        next: isWaiting
          ? { text: 'reward.viewEntrust', open: openStockOrders }
          : { text: 'reward.viewPosition', open: openStocks },
      }
    }
    case 'CASH':
      return {
        title: t('reward.receiveSuccess'),
        figure: `${balanceText(cashCoin(reward), amount)} ${cashCoin(reward)}`,
        next: { text: 'reward.goToTrade', open: cashCoin(reward) === 'USDT' ? openContracts : openStocks },
      }
    default:
      return {
        title: t('reward.activateSuccess'),
        text: t('reward.feeRebateDescription'),
        next: { text: 'reward.goToTrade', open: openMarket },
      }
  }
}
