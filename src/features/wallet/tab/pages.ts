/*
 * Defines the assets tab, whose screen is imported when `load` is called.
 */
import type { TabScreen } from '@/router/tabs'

export const tab: TabScreen = { load: () => import('./AssetsTab.vue') }
