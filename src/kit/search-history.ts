import { computed, ref } from 'vue'
import { storage } from '@/host/storage'

/** What the user has searched for, the newest first and each once. It stays on the phone, by a key for each list. */
export function useSearchHistory(key: () => string, most = 10) {
  const changes = ref(0)
  const texts = computed(() => {
    void changes.value
    const stored = storage.get(key())
    return Array.isArray(stored) ? stored.map(String).slice(0, most) : []
  })
  function keep(wanted: string[]): void {
    storage.set(key(), wanted.slice(0, most))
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
