import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { StatementInfo } from '../records'

/** Where statements of an account are addressed to. Nothing until the platform has told. */
export function useStatementInfo(accountNumber: string) {
  const loading = useLoaded(() => $api.getBankBillBaseInfo({ accountNumber }, { isQuiet: true }))
  const info = computed((): Partial<StatementInfo> | undefined =>
    loading.state.value === 'ready' ? (loading.answer.value ?? {}) : undefined,
  )
  return { info, loading }
}
