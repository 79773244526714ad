import { computed, type Ref, shallowRef, watch } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import type { ContractPosition } from './records'

/** The position of a list that a sheet is about, as it stands now: meanwhile a part of it may have been closed, or all. */
export function useChosenPosition(rows: () => ContractPosition[]) {
  const opened = shallowRef<ContractPosition>()
  const current = computed(() => rows().find(({ positionId }) => positionId === opened.value?.positionId))
  return {
    choose: (position: ContractPosition) => (opened.value = position),
    chosen: computed(() => current.value ?? opened.value),
    isOver: computed(() => Boolean(opened.value && !current.value)),
  }
}

/** For a sheet: leaves when its position is no longer open, unless what the user has sent is still to be answered. */
export function useEnding(isOver: () => boolean | undefined, isShown: Ref<boolean>, isWaiting: () => boolean): void {
  watch(
    () => isOver() && !isWaiting(),
    over => {
      if (!over || !isShown.value) return
      isShown.value = false
      showToast(t('ct.positionIsOver'), { duration: 4000 })
    },
  )
}
