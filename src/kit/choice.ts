import { computed, onScopeDispose, reactive, type Reactive, type Ref, ref, shallowRef, watch } from 'vue'
import { showToast } from '@/host/toast'
import { t, type TextKey } from '@/i18n'
import { sessionEnd } from '@/store/session-life'
import type { PagedList } from './paged-list'
import { ordersUnderWay } from './renewal'

/** Whether what a question is about has come to its end, and what the user then reads. */
export interface Ending {
  isOver: Readonly<Ref<boolean>>
  over: TextKey
}

/**
 * The row that a sheet, a menu or a question is about. It is kept by its key and given as it stands now: another phone,
 * the market or the platform may change it while the user reads. `rows` is a list that grows, or gives all there are, and
 * nothing while they aren't known.
 */
export function useChoice<Row>(
  rows: PagedList<Row> | (() => readonly Row[] | undefined),
  keyOf: (row: Row) => unknown,
  over: TextKey,
  /** A row that stays in its list when it is over says so itself. */
  isOpen: (row: Row) => boolean = () => true,
) {
  const list = typeof rows === 'function' ? undefined : rows
  const all = typeof rows === 'function' ? rows : () => rows.rows.value
  const lastSeen = shallowRef<Row>()
  const current = computed(() => {
    const key = lastSeen.value && keyOf(lastSeen.value)
    return key === undefined ? undefined : all()?.find(row => keyOf(row) === key)
  })
  const isKnown = () => (list ? list.state.value === 'ready' : all() !== undefined)
  const isMissing = computed(() => Boolean(lastSeen.value && !current.value && isKnown()))

  // Nobody else reads of it.
  onScopeDispose(sessionEnd.add(() => (lastSeen.value = undefined)))

  /** New rows may only have pushed it on to the next page, which isn't loaded. */
  const wasSought = ref(false)
  watch([current, () => ordersUnderWay.size], ([row, orders]) => {
    if (!row || orders) return
    lastSeen.value = row
    wasSought.value = false
  })
  watch(
    () => isMissing.value && !wasSought.value && list?.hasNext.value,
    async isToSeek => {
      if (!isToSeek) return
      const seeking = list?.loadMore()
      wasSought.value = true
      await seeking
      wasSought.value = isKnown()
    },
  )

  return {
    choose(row: Row | undefined): void {
      lastSeen.value = row
      wasSought.value = false
      // It may have stood there for long.
      if (row) void list?.renew()
    },
    /** As it stands now, or as it was last seen: before the order for it that is under way. */
    row: computed(() => (ordersUnderWay.size ? undefined : current.value) ?? lastSeen.value),
    isOver: computed(() =>
      current.value ? !isOpen(current.value) : isMissing.value && (wasSought.value || !list?.hasNext.value),
    ),
    over,
  }
}

/** Closes a sheet or a question when what it is about is over, and says so, unless an answer to the user is on its way. */
export function useEnding(about: () => Ending | undefined, isShown: Ref<boolean>, isWaiting: () => boolean): void {
  watch(
    () => isShown.value && about()?.isOver.value && !isWaiting(),
    isOver => {
      const over = about()?.over
      if (!isOver || !over) return
      isShown.value = false
      showToast(t(over), { duration: 4000 })
    },
  )
}

/** What a form over a saved record has changed of it. */
export function changesIn<Form extends object>(form: Form, saved: Form): Partial<Form> {
  const fields = Object.keys(form) as (keyof Form)[]
  return Object.fromEntries(
    fields.filter(field => form[field] !== saved[field]).map(field => [field, form[field]]),
  ) as Partial<Form>
}

/**
 * A form over a saved record. It keeps what the user has changed; all else follows the record, so that nobody writes back
 * what was changed elsewhere meanwhile.
 */
export function useSavedForm<Form extends object>(saved: () => Form): Reactive<Form> {
  const form = reactive({ ...saved() })
  watch(saved, (now, before) => Object.assign(form, now, changesIn(form as Form, before)))
  return form
}
