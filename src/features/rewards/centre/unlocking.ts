import { t, type TextKey } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { UnlockProgress, UnlockRule } from '@/money/coupons/records'
import type { Reward } from '@/money/coupons/reward'

export type Task = 'contracts' | 'stocks' | 'deposit' | 'invite'

/** One thing that the user has to do before a reward can be used. */
export interface Condition {
  task: Task
  title: string
  text: string
  /** Where it is done. */
  action: string
  /** Nothing while the platform hasn't told. */
  done?: string
  target: string
  /** In percent. */
  share: number
}

interface Measure {
  title: TextKey
  text: TextKey
  action: TextKey
  done: keyof UnlockProgress
  target: 'contractAmount' | 'stockAmount' | 'chargeGrowth' | 'invited'
}

const measures: Record<Task, Measure> = {
  contracts: {
    title: 'reward.cryptoTradingAmount',
    text: 'reward.unlockTip',
    action: 'reward.goToTrade',
    done: 'contract',
    target: 'contractAmount',
  },
  stocks: {
    title: 'reward.stockTradingAmount',
    text: 'reward.unlockTip',
    action: 'reward.goToTrade',
    done: 'stock',
    target: 'stockAmount',
  },
  deposit: {
    title: 'reward.netRechargeAmount',
    text: 'reward.unlockTipRecharge',
    action: 'reward.goToRecharge',
    done: 'charge',
    target: 'chargeGrowth',
  },
  invite: {
    title: 'reward.invitedNewUsers',
    text: 'reward.unlockTipInvite',
    action: 'reward.goToInvite',
    done: 'invited',
    target: 'invited',
  },
}

const tasks: Record<number, Task[] | undefined> = { 1: ['contracts', 'stocks'], 2: ['deposit'], 3: ['invite'] }

/** Less than nothing is no progress, and more than enough is enough. */
function shareOf(done: Figure, target: Figure): number {
  const share = Number(dec.mul(dec.div(done, target), 100) ?? 0)
  return Math.min(100, Math.max(0, share))
}

export function conditionsOf({ rule, progress }: Pick<Reward, 'rule' | 'progress'>): Condition[] {
  const asked = (tasks[Number(rule?.unlockType)] ?? []).filter(task => dec.isPositive(rule?.[measures[task].target]))
  return asked.map(task => {
    const { title, text, action, done, target } = measures[task]
    const reached = progress?.[done] ?? 0
    const isMoney = task !== 'invite'
    return {
      task,
      title: t(title),
      text: rule?.info || t(text),
      action: t(action),
      done: progress && (isMoney ? fixedText(reached) : amountText(reached)),
      target: `${amountText(rule?.[target])} ${isMoney ? 'USDT' : t('reward.people')}`,
      share: shareOf(reached, rule?.[target]),
    }
  })
}

const steps: Record<string, TextKey | undefined> = {
  1: 'reward.completeKYC',
  2: 'reward.completeContractOpen',
  3: 'reward.completeStockOpen',
  4: 'reward.completeFinanceOpen',
}

/** What friends must have done to count. */
export const friendSteps = ({ inviteCondition = '' }: UnlockRule): TextKey[] =>
  inviteCondition.split(',').flatMap(code => steps[code.trim()] ?? [])

/** Whether all of that is needed, or any of it. */
export const friendStepsTitle = ({ inviteConditionType }: UnlockRule): TextKey | undefined =>
  (['reward.inviteConditionTitleAll', 'reward.inviteConditionTitleAny'] as const)[Number(inviteConditionType ?? -1)]
