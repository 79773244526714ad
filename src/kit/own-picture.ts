import { type MaybeRefOrGetter, readonly, ref, toValue, watch } from 'vue'
import { openFile } from '@/api/upload'

/**
 * What to show for the address of a picture that the user has uploaded. The platform gives private ones only with the
 * login, which a picture's own request doesn't carry.
 */
export function useOwnPicture(address: MaybeRefOrGetter<string>) {
  const shown = ref('')
  watch(
    () => toValue(address),
    async (wanted, _, onCleanup) => {
      let isWanted = true
      let copy = ''
      onCleanup(() => {
        isWanted = false
        URL.revokeObjectURL(copy)
      })
      const file = wanted ? await openFile(wanted) : undefined
      if (!isWanted) return
      if (file) copy = URL.createObjectURL(file)
      shown.value = copy || wanted
    },
    { immediate: true },
  )
  return readonly(shown)
}
