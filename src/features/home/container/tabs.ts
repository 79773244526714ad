import { nextTick, onScopeDispose, reactive, ref, watch } from 'vue'
import type { TabLifecycle, TabParameters } from '@/host/tab'
import type { MainTab, TabSwitchRequest } from '@/router/tabs'

export const mainTabs: MainTab[] = ['index', 'trade', 'us', 'bank', 'personal', 'currencyExchange']

export const isMainTab = (name: unknown): name is MainTab => mainTabs.includes(name as MainTab)

/**
 * Which tab is chosen and which is displayed. The tab that goes is told at once, the one that comes after this turn,
 * so that of several choices in one turn only the last is displayed. A tab is made when it is first displayed.
 */
export function useTabs(lifecycleOf: (tab: MainTab) => TabLifecycle | undefined, opening: TabSwitchRequest) {
  const activeTab = ref<MainTab>('index')
  const displayTab = ref<MainTab>('index')
  const madeTabs = reactive(new Set<MainTab>())
  const loadedTabs = new Set<MainTab>()
  /** Meant for one tab alone, until that comes on screen. */
  let optionData: { tab: MainTab; parameters: TabParameters } | undefined
  let isPageShown = false
  /** The tab that was told that it is on screen. */
  let shownTab: MainTab | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  function keep({ tab, params = {} }: TabSwitchRequest): MainTab {
    const wanted = isMainTab(tab) ? tab : 'index'
    optionData = { tab: wanted, parameters: params }
    return wanted
  }

  function leave(): void {
    if (shownTab) lifecycleOf(shownTab)?.handlePageHide?.()
    shownTab = undefined
  }

  function enter(): void {
    const tab = displayTab.value
    const lifecycle = lifecycleOf(tab)
    if (!isPageShown || tab !== activeTab.value || !lifecycle) return
    const parameters = optionData?.parameters ?? {}
    optionData = undefined
    if (!loadedTabs.has(tab)) lifecycle.handlePageLoad?.(parameters)
    loadedTabs.add(tab)
    shownTab = tab
    lifecycle.handlePageShow?.(parameters)
  }

  function display(tab: MainTab): void {
    displayTab.value = tab
    madeTabs.add(tab)
  }

  async function change(tab: MainTab): Promise<void> {
    display(tab)
    await nextTick()
    if (!shownTab) enter()
  }

  activeTab.value = keep(opening)
  display(activeTab.value)

  watch(
    activeTab,
    tab => {
      if (optionData?.tab !== tab) optionData = undefined
      leave()
      clearTimeout(timer)
      timer = setTimeout(change, 0, tab)
    },
    { flush: 'sync' },
  )

  return {
    activeTab,
    displayTab,
    madeTabs,
    /** A tab that is on screen already gets its parameters at once. */
    applySwitchTabbar(request: TabSwitchRequest) {
      activeTab.value = keep(request)
      if (shownTab) enter()
    },
    show() {
      isPageShown = true
      if (!shownTab) enter()
    },
    hide() {
      isPageShown = false
      leave()
    },
  }
}
