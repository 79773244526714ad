import { ref, watch } from 'vue'
import { onPullDown } from '@/host/page'
import { vibrateLight } from '@/host/vibrate'
import { onNetworkBack } from '@/kit/catch-up'
import { useRepeated } from '@/kit/repeat'
import { useAssetFigures } from '@/money/totals/assets'
import { useSession } from '@/store/session'
import { useDepositReward } from './deposit-reward'
import { useHoldings } from './holdings'
import { useNewCoupons } from './new-coupons'

/** Everything that the tab tells of the user's money and rewards. */
export function useAssetsTab() {
  const session = useSession()
  const assets = useAssetFigures()
  const holdings = useHoldings(() => assets.coin.value)
  const reward = useDepositReward()
  const coupons = useNewCoupons()
  /** The first answers are there, or won't come. */
  const isReady = ref(false)

  /** Asked side by side, so that the parts add up to the total. */
  const loadFigures = (options?: { isQuiet?: boolean }) => Promise.all([assets.load(options), holdings.load(options)])

  async function load(): Promise<void> {
    if (!session.isLogin) return
    void coupons.load()
    await Promise.all([session.getUserInfo(), loadFigures(), reward.load()])
    isReady.value = true
  }
  useRepeated(() => session.isLogin && loadFigures({ isQuiet: true }), 10_000)
  onPullDown(() => {
    vibrateLight()
    return load()
  })
  onNetworkBack(load)
  watch(() => session.isLogin, load)

  return { assets, holdings, reward, coupons, isReady, load }
}
