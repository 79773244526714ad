import { onPullDown } from '@/host/page'
import { vibrateLight } from '@/host/vibrate'
import { useLoaded } from '@/kit/loaded'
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

  const user = useLoaded(async (_, options) => ({ code: 200, msg: '', result: await session.getUserInfo(options) }))
  onPullDown(() => {
    vibrateLight()
    return Promise.all([user, assets, holdings, reward, coupons].map(({ load }) => load()))
  })
  return { assets, holdings, reward, coupons }
}
