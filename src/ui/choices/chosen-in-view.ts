import { onMounted, type Ref, watch } from 'vue'
import { glide } from '../calm'

/** Keeps what is chosen in the middle of a row that scrolls sideways. `mark` selects its element. */
export function useChosenInView(row: Readonly<Ref<HTMLElement | null>>, mark: string, chosen: () => unknown): void {
  function show(behavior = glide()): void {
    const element = row.value?.querySelector<HTMLElement>(mark)
    if (!row.value || !element) return
    row.value.scrollTo({ left: element.offsetLeft - (row.value.clientWidth - element.offsetWidth) / 2, behavior })
  }
  // The first one is in view anyway.
  onMounted(() => row.value?.querySelector(mark)?.previousElementSibling && show('instant'))
  watch(chosen, () => show(), { flush: 'post' })
}
