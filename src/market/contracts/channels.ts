import { signedIn } from '@/host/signed-in'
import { useContract } from '@/market/contracts/contract'
import { useChannels } from '../use-channels'

function ownChannels(): string[] {
  const uid = signedIn.uid
  return uid ? [`user_position_${uid}`] : []
}

/** Tells the store when a position or an order of the user's changes, and nothing of the market. */
export const usePositionNews = () => useChannels(ownChannels)

/** Keeps the store's figures of the chosen contract moving while the page is on screen, and the user's positions. */
export function useContractChannels() {
  const contract = useContract()
  function channels(): string[] {
    const market = `market_e_${contract.symbol}`
    return [
      `${market}_trade_ticker`,
      `${market}_info`,
      `${market}_depth_step${contract.bookStep}`,
      'rate_symbol_all',
      'index_mark_price',
      ...ownChannels(),
    ]
  }
  return useChannels(channels, () => `e_${contract.symbol}`)
}
