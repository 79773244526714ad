import type { TextKey } from '@/i18n'

const transfers: Record<string, TextKey | undefined> = {
  '1-1': 'bank.detail.title.inTransferInternal',
  '1-2': 'bank.detail.title.inTransferExternal',
  '1-3': 'bank.detail.title.inTransferBalanceToBank',
  '1-4': 'bank.detail.title.inTransferBankToBalance',
  '2-1': 'bank.detail.title.outTransferInternal',
  '2-2': 'bank.detail.title.outTransferExternal',
  '2-3': 'bank.detail.title.outTransferBalanceToBank',
  '2-4': 'bank.detail.title.outTransferBankToBalance',
}

export const swapTitle: TextKey = 'service.flashSwap'
export const conversionTitle: TextKey = 'menu.autoTransfer'

/** The key of what a movement is called, by its kind and, for transfers, by who is at the other end. */
export function flowTitle(kind: number, way: unknown): TextKey | undefined {
  if (kind === 3) return 'bank.detail.title.buyFiat'
  if (kind === 4) return 'bank.detail.title.sellFiatWithdraw'
  return transfers[`${kind}-${way}`]
}
