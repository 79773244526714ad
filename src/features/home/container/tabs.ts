import { nextTick, onScopeDispose, reactive, ref, watch } from 'vue'
import type { TabLifecycle, TabParameters } from '@/host/tab'
import type { MainTab, TabSwitchRequest } from '@/router/tabs'

export const mainTabs: MainTab[] = ['index', 'trade', 'us', 'bank', 'personal', 'currencyExchange']

export const isMainTab = (name: unknown): name is MainTab => mainTabs.includes(name as MainTab)

/**
 * Which tab is chosen and which is displayed. The tab that goes is told at once, the one that comes after this turn,
 * so that of several choices in one turn only the last is displayed.
 */
export function useTabs(lifecycleOf: (tab: MainTab) => TabLifecycle | undefined) {
  const activeTab = ref<MainTab>('index')
  const displayTab = ref<MainTab>('index')
  const loadedTabs = reactive(new Set<MainTab>(['index']))
  let optionData: TabParameters = {}
  let isShown = false
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  function takeParameters(): TabParameters {
    const parameters = optionData
    optionData = {}
    return parameters
  }

  async function display(tab: MainTab): Promise<void> {
    displayTab.value = tab
    const parameters = takeParameters()
    if (!loadedTabs.has(tab)) {
      loadedTabs.add(tab)
      await nextTick()
      lifecycleOf(tab)?.handlePageLoad?.(parameters)
    }
    await nextTick()
    if (displayTab.value !== tab) return
    if (isShown) lifecycleOf(tab)?.handlePageShow?.(parameters)
    else optionData = parameters
  }

  watch(
    activeTab,
    (tab, previous) => {
      if (isShown && previous === displayTab.value) lifecycleOf(previous)?.handlePageHide?.()
      clearTimeout(timer)
      timer = setTimeout(display, 0, tab)
    },
    { flush: 'sync' },
  )

  return {
    activeTab,
    displayTab,
    loadedTabs,
    load(parameters: TabParameters) {
      lifecycleOf(displayTab.value)?.handlePageLoad?.(parameters)
    },
    /** A tab that is chosen already gets its parameters at once. */
    applySwitchTabbar({ tab, params = {} }: TabSwitchRequest) {
      const wanted = isMainTab(tab) ? tab : 'index'
      if (wanted === activeTab.value && wanted === displayTab.value) {
        if (isShown) lifecycleOf(wanted)?.handlePageShow?.(params)
        else optionData = params
        return
      }
      optionData = params
      activeTab.value = wanted
    },
    show() {
      if (isShown) return
      isShown = true
      if (activeTab.value === displayTab.value) lifecycleOf(displayTab.value)?.handlePageShow?.(takeParameters())
    },
    hide() {
      if (!isShown) return
      isShown = false
      if (activeTab.value === displayTab.value) lifecycleOf(displayTab.value)?.handlePageHide?.()
    },
  }
}
