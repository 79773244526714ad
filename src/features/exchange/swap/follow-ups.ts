/*
 * Picks what to offer next by the currency that a swap brought in. Each offer pairs a name key
 * with a function, so nothing is opened until that function is called.
 */
import type { TextKey } from '@/i18n'
import { type NavTarget, router } from '@/router/router'
import { isCurrency } from '@/lib/currencies'
import { switchTabbar } from '@/router/tabs'

export interface FollowUp {
  /** Key of its name. */
  name: TextKey
  open: () => void
}

const page = (name: TextKey, target: NavTarget): FollowUp => ({ name, open: () => void router.push(target) })
const shares = (name: TextKey, market: string): FollowUp => ({
  name,
  open: () => switchTabbar({ tab: 'us', params: { market } }),
})

const transfer = page('nt.zelvoraTransfer', {
  name: 'symbolWithdraw',
  params: { targetPage: 'withdrawQx', isQx: 1 },
})
const sale = page('nt.c2CSell', { name: 'buy', params: { type: 'c2c', c2cType: 'sell' } })

/** What a currency that was just received can be used for. */
export function followUpsOf(symbol: string): FollowUp[] {
  if (symbol === 'USD') return [shares('nt.usStockTrading', 'US'), transfer]
  if (symbol === 'HKD') return [shares('nt.hkStockTrading', 'HK'), transfer]
  // What `isCurrency` accepts beyond the two above gets the transfer alone; for the rest, selling
  // comes first.
  return isCurrency(symbol) ? [transfer] : [sale, transfer]
}
