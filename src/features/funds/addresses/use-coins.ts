import { onMounted, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import type { Choice } from '@/ui/choices/ChoiceList.vue'

/** The coins that have addresses. */
export function useCoins() {
  const coins = shallowRef<Choice<string>[]>([])
  async function load(): Promise<void> {
    const reply = await $api.symbolListPaged({ pageNum: 1, pageSize: 1000, fiat: false })
    if (reply?.code !== 200) return
    coins.value = rowsOf(reply.result).map(({ symbol, image }) => ({
      value: symbol,
      label: symbol,
      image: image ?? '',
    }))
  }
  onMounted(load)
  return { coins, load }
}
