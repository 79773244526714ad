import { ref } from 'vue'
import { sessionEnd } from '@/store/session-life'

export type PanelTab = 'open' | 'holdings' | 'past'

/** What the panel below the order form shows. The rest of the screen may choose too. */
export const panelTab = ref<PanelTab>('open')
sessionEnd.add(() => (panelTab.value = 'open'))

/** Other pages name a tab by its number. */
export const panelTabs: Record<string, PanelTab | undefined> = { 0: 'holdings', 1: 'open', 2: 'past' }
