import { $api, rowsOf } from '@/api'
import { t } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import type { Favourable } from './favourites'
import type { RecommendedShare } from './records'

/** Something that the picker proposes as a favourite. */
export interface Offer {
  of: Favourable
  title: string
  unit?: string
  note?: string
  /** A fraction of 1. */
  change?: Figure
}

/** What the picker proposes, and how it asks for a choice. */
export interface OfferSource {
  title: () => string
  load: () => Promise<Offer[] | undefined>
}

const shareOffer = (share: RecommendedShare, market: string): Offer => ({
  of: { symbol: share.symbol, market },
  title: share.symbol,
  note: share.name,
  change: share.rait,
})

/** The platform's proposals for one market. */
export const sharesOf = (market: 'US' | 'HK'): OfferSource => ({
  title: () => t('favourites.chooseShares'),
  async load() {
    const reply = await $api.selfRecommend({ market })
    if (reply?.code !== 200) return undefined
    const shares = market === 'US' ? reply.result?.usPList : reply.result?.hkPList
    return rowsOf(shares).map(share => shareOffer(share, market))
  },
})

/** Four of each market, in turn. */
export const sharesOfBothMarkets: OfferSource = {
  title: () => t('favourites.chooseShares'),
  async load() {
    const reply = await $api.selfRecommend({})
    if (reply?.code !== 200) return undefined
    const [us, hk] = [rowsOf(reply.result?.usPList), rowsOf(reply.result?.hkPList)]
    return [0, 1, 2, 3].flatMap(place =>
      [us[place] && shareOffer(us[place], 'US'), hk[place] && shareOffer(hk[place], 'HK')].filter(
        offer => offer !== undefined,
      ),
    )
  },
}

export const contractsToStartWith: OfferSource = {
  title: () => t('favourites.chooseCoins'),
  async load() {
    const reply = await $api.contractSymbolList({ pageNum: 1, pageSize: 8 })
    if (reply?.code !== 200) return undefined
    return rowsOf(reply.result).map(({ id, base }) => ({ of: { contractId: id }, title: base, unit: 'USDT' }))
  },
}
