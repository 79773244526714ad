import { onScopeDispose, watch } from 'vue'
import { useContract } from '@/market/contracts/contract'

const pause = 500

/** The user has cancelled or closed something: what it held is free again, which the feed doesn't tell of every order. */
export const tellPositionsChange = (): void => void (useContract().positions = {})

/**
 * Does something when the user's positions or orders have changed. An order that is filled in parts changes them many
 * times: after the first of several changes only the last one counts.
 */
export function onPositionsChange(action: () => unknown): void {
  const contract = useContract()
  let resting: ReturnType<typeof setTimeout> | undefined
  let hasMore = false

  function run(): void {
    hasMore = false
    resting = setTimeout(() => {
      resting = undefined
      if (hasMore) run()
    }, pause)
    action()
  }
  watch(
    () => contract.positions,
    () => {
      if (resting) hasMore = true
      else run()
    },
  )
  onScopeDispose(() => clearTimeout(resting))
}
