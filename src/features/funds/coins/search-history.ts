import { ref } from 'vue'
import { storage } from '@/host/storage'

const key = 'symbol_search_history'
const most = 8

/** The newest first, each once. */
export const remember = (history: string[], search: string): string[] =>
  [search, ...history.filter(earlier => earlier !== search)].slice(0, most)

/** What the user has looked for among the coins; it stays on the phone until it is cleared. */
export function useSearchHistory() {
  const stored = storage.get(key)
  const history = ref(Array.isArray(stored) ? stored.map(String).slice(0, most) : [])

  return {
    history,
    add(search: string): void {
      history.value = remember(history.value, search)
      storage.set(key, history.value)
    },
    clear(): void {
      history.value = []
      storage.remove(key)
    },
  }
}
