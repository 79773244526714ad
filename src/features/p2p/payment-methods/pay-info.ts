import { computed } from 'vue'
import { $api } from '@/api'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import type { C2CPayInfo, PayType } from '../records'

/** Where the user can be paid, loaded anew whenever the page shows: an account may have been added meanwhile. */
export function usePayInfo() {
  const record = useLoaded((_, options) => $api.c2cPayList({}, options))
  // Who has saved nothing may get nothing.
  const info = computed((): C2CPayInfo | undefined =>
    record.state.value === 'ready' ? (record.answer.value ?? {}) : undefined,
  )
  return { ...record, info }
}

/** For a form whose user may leave it to add an account: gives the one that was added since the form was opened, once. */
export function useAddedPayType(): () => PayType | undefined {
  handOver.remove('p2pAddedPayType')
  return () => handOver.take('p2pAddedPayType')
}
