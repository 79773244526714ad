import { type MainTab, type TabScreen, tabScreens } from '@/router/tabs'
import HomeTab from '../tab/HomeTab.vue'

/** The app opens with the home tab, so that one comes with it. */
const home: TabScreen = { load: async () => ({ default: HomeTab }) }

export const screenOf = (tab: MainTab): TabScreen => tabScreens[tab] ?? home
