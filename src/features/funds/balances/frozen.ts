import type { TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { FreezeCategory, FrozenPart } from './records'

const names: Record<FreezeCategory, TextKey> = {
  STOCK_FREEZE: 'bDetails.freezeCategory.stock',
  P2P_FREEZE: 'bDetails.freezeCategory.p2p',
  WITHDRAW_FREEZE: 'bDetails.freezeCategory.withdraw',
  FLASH_FREEZE: 'bDetails.freezeCategory.flash',
  CONTRACT_FREEZE: 'bDetails.freezeCategory.contract',
  RAIL_FREEZE: 'bDetails.freezeCategory.rail',
  TRANSFER_FREEZE: 'bDetails.freezeCategory.transfer',
  OTHER_FREEZE: 'bDetails.freezeCategory.other',
}

/** The key of a cause's name; nothing for one that the app doesn't know. */
export const causeName = (category: string): TextKey | undefined => names[category as FreezeCategory]

/** The largest part first. What is zero is no longer frozen; an unknown amount stays, last. */
export function sortParts(parts: (FrozenPart | null)[] = []): FrozenPart[] {
  return parts
    .filter((part): part is FrozenPart => part !== null && !dec.isZero(part.amount))
    .toSorted((a, b) => dec.compare(b.amount ?? 0, a.amount ?? 0) ?? 0)
}
