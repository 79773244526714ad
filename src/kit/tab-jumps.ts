import { switchTabbar } from '@/router/tabs'
import { type HandedRecords, handOver } from './hand-over'

const tabs = { bankJumpParams: 'bank', stockJumpParams: 'us', currencyExchangeJumpParams: 'currencyExchange' } as const

type JumpKey = keyof typeof tabs

/** Shows a main tab and tells it what to begin with. */
export function jumpToTab<Key extends JumpKey>(key: Key, begin: HandedRecords[Key]): void {
  handOver.put(key, begin)
  switchTabbar({ tab: tabs[key] })
}

/** For the tab, each time it shows: what it was asked to begin with, once. */
export function takeJump<Key extends JumpKey>(key: Key): HandedRecords[Key] | undefined {
  const begin = handOver.take(key)
  handOver.remove(key)
  return begin
}
