import { storage } from '@/host/storage'
import { useContract } from '@/market/contracts/contract'
import { useChannels } from '../use-channels'

/** Keeps the store's figures of the chosen contract moving while the page is on screen, and the user's positions. */
export function useContractChannels() {
  const contract = useContract()
  function channels(): string[] {
    const market = `market_e_${contract.symbol}`
    const uid = storage.get<string>('uid')
    return [
      `${market}_trade_ticker`,
      `${market}_info`,
      `${market}_depth_step${contract.bookStep}`,
      'rate_symbol_all',
      'index_mark_price',
      ...(uid ? [`user_position_${uid}`] : []),
    ]
  }
  return useChannels(channels, () => `e_${contract.symbol}`)
}
