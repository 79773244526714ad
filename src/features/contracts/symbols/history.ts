import { computed, ref } from 'vue'
import { storage } from '@/host/storage'
import type { Tab } from './lists'

const most = 10
const keys: Record<Tab, string> = { all: 'marketSearchHistory_0', favourites: 'marketSearchHistory_1' }

/** What the user has searched for in a tab, the newest first. */
export function useSearchHistory(tab: () => Tab) {
  const changes = ref(0)
  const texts = computed(() => (changes.value, storage.get<string[]>(keys[tab()]) ?? []))
  function keep(wanted: string[]): void {
    storage.set(keys[tab()], wanted.slice(0, most))
    changes.value++
  }
  const without = (text: string) => texts.value.filter(known => known !== text)
  return {
    texts,
    add: (text: string) => keep([text, ...without(text)]),
    remove: (text: string) => keep(without(text)),
    clear: () => keep([]),
  }
}
