import { type Ref, shallowRef, watch } from 'vue'
import { onPageShow, usePage } from '@/host/page'
import { handOver } from '@/kit/hand-over'
import type { PickedAddress } from '@/money/payees/records'
import { router } from '@/router/router'

/** Fills address and memo from the address book. What belongs to a picked address goes when another one is typed. */
export function useDestination(address: Ref<string>, memo: Ref<string>) {
  const { options } = usePage()
  const picked = shallowRef<PickedAddress>()

  onPageShow(() => {
    const found = handOver.take('pickedAddress')
    if (!found) return
    picked.value = found
    address.value = found.address
    memo.value = found.memo
  })
  watch(address, typed => {
    if (!picked.value || typed === picked.value.address) return
    if (memo.value === picked.value.memo) memo.value = ''
    picked.value = undefined
  })

  return {
    picked,
    openBook: () => router.push({ name: 'address', params: { ...options, check: 'chain', targetPage: 'withdraw' } }),
  }
}
