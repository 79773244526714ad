import { computed, onScopeDispose, ref } from 'vue'

const sheets = ref(0)

/** The user is selling shares just now: what was sold meanwhile is told afterwards. */
export const isSaleOpen = computed(() => sheets.value > 0)

/** For a sheet that sells shares, until so many milliseconds after it has closed. */
export function holdNews({ until = 0, ended }: { until?: number; ended?: () => void } = {}): void {
  sheets.value++
  onScopeDispose(() =>
    setTimeout(() => {
      ended?.()
      sheets.value--
    }, until),
  )
}
