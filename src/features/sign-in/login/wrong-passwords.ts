import { ref } from 'vue'
import { storage } from '@/host/storage'

const key = 'passwordErrorCount'
const storedCount = () => storage.get<number>(key) ?? 0

/** After wrong passwords the page points out the other ways in. */
export function useWrongPasswords() {
  const offersCode = ref(false)
  const offersReset = ref(storedCount() >= 7)
  return {
    offersCode,
    offersReset,
    count(): void {
      const count = storedCount() + 1
      storage.set(key, count)
      offersCode.value = true
      if (count >= 4) offersReset.value = true
    },
  }
}
