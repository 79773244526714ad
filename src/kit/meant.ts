import { computed, ref, watch, watchSyncEffect } from 'vue'
import { t } from '@/i18n'

interface Options<Row, Key> {
  /** The key of what the page was opened for. */
  meant?: Key
  /** Chosen where nothing was meant: the first, unless the page says otherwise; nothing leaves it to the user. */
  usual?: (rows: readonly Row[]) => Row | undefined
}

/**
 * One row of a list that may change, by its key: the one that was meant, and the usual one only where none was. It stays
 * chosen from then on. When it is gone nothing takes its place, `problem` says so, and the user chooses anew.
 */
export function useMeant<Row, Name extends keyof Row>(
  /** Undefined while they are unknown. */
  rows: () => readonly Row[] | undefined,
  name: Name,
  { meant, usual = known => known[0] }: Options<Row, Row[Name]> = {},
) {
  const key = ref(meant || undefined) as { value: Row[Name] | undefined }
  const chosen = computed(() => rows()?.find(row => row[name] === key.value))
  const isGone = computed(() => key.value !== undefined && rows() !== undefined && !chosen.value)

  watchSyncEffect(() => {
    if (key.value === undefined) key.value = usual(rows() ?? [])?.[name]
  })
  return {
    chosen,
    /** For a field; with nothing in it, the usual choice is made again. */
    key: computed({
      get: () => (rows() && !chosen.value ? undefined : key.value),
      set: wanted => (key.value = wanted || undefined),
    }),
    isGone,
    problem: computed(() => (isGone.value ? t('choice.gone') : undefined)),
  }
}

/** An amount belongs to its unit: tells when that has become another one. What is set after the unit stays. */
export function onOtherUnit(unit: () => string | undefined, clear: () => unknown): void {
  let last = unit()
  watch(
    unit,
    now => {
      if (!now || now === last) return
      if (last) clear()
      last = now
    },
    { flush: 'sync' },
  )
}
