import { shallowRef } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import type { SwapCoin } from '../swap/records'

/** Pictures of coins for visitors too, who have no balances that bring them. */
export function usePictures(ownPictureOf: (code: string) => string) {
  const coins = shallowRef<SwapCoin[]>([])

  async function load(): Promise<void> {
    const reply = await $api.swapSupportCoin({}, { isQuiet: true })
    if (reply?.code === 200) coins.value = reply.result ?? []
  }
  if (!useSession().isLogin) void load()

  return (code: string): string =>
    ownPictureOf(code) || (coins.value.find(({ symbol }) => symbol === code)?.image ?? '')
}
