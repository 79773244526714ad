import { watch } from 'vue'
import { onPageShow, onPullDown } from '@/host/page'
import { vibrateLight } from '@/host/vibrate'
import { useAssetFigures } from '@/money/totals/assets'
import { useSession } from '@/store/session'
import { useDepositReward } from './deposit-reward'
import { useHoldings } from './holdings'
import { useNewCoupons } from './new-coupons'

/** Everything that the tab tells of the user's money and rewards. Each figure comes by itself, and waits for no other. */
export function useAssetsTab() {
  const session = useSession()
  const assets = useAssetFigures()
  const holdings = useHoldings(() => assets.coin.value)
  const reward = useDepositReward()
  const coupons = useNewCoupons()

  const loadUser = () => (session.isLogin ? session.getUserInfo() : undefined)
  onPageShow(loadUser)
  watch(() => session.isLogin, loadUser)
  onPullDown(() => {
    vibrateLight()
    return Promise.all([loadUser(), ...[assets, holdings, reward, coupons].map(({ load }) => load())])
  })
  return { assets, holdings, reward, coupons }
}
