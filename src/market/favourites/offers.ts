import { $api, type ApiResponse, type RequestOptions, rowsOf } from '@/api'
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
  /** Tells it from the others. */
  name: string
  title: () => string
  load: (options: RequestOptions) => Promise<ApiResponse<Offer[]> | undefined>
}

/** The proposals in an answer. */
const offersIn = <Result>(reply: ApiResponse<Result> | undefined, read: (result: Result) => Offer[]) =>
  reply && { ...reply, result: reply.code === 200 ? read(reply.result) : [] }

const shareOffer = (share: RecommendedShare, market: string): Offer => ({
  of: { symbol: share.symbol, market },
  title: share.symbol,
  note: share.name,
  change: share.rait,
})

/** The platform's proposals for one market. */
export const sharesOf = (market: 'US' | 'HK'): OfferSource => ({
  name: market,
  title: () => t('favourites.chooseShares'),
  load: async options =>
    offersIn(await $api.selfRecommend({ market }, options), found =>
      rowsOf(market === 'US' ? found?.usPList : found?.hkPList).map(share => shareOffer(share, market)),
    ),
})

/** Four of each market, in turn. */
export const sharesOfBothMarkets: OfferSource = {
  name: 'both',
  title: () => t('favourites.chooseShares'),
  load: async options =>
    offersIn(await $api.selfRecommend({}, options), found => {
      const [us, hk] = [rowsOf(found?.usPList), rowsOf(found?.hkPList)]
      return [0, 1, 2, 3].flatMap(place =>
        [us[place] && shareOffer(us[place], 'US'), hk[place] && shareOffer(hk[place], 'HK')].filter(
          offer => offer !== undefined,
        ),
      )
    }),
}

export const contractsToStartWith: OfferSource = {
  name: 'contracts',
  title: () => t('favourites.chooseCoins'),
  load: async options =>
    offersIn(await $api.contractSymbolList({ pageNum: 1, pageSize: 8 }, options), found =>
      rowsOf(found).map(({ id, base }) => ({ of: { contractId: id }, title: base, unit: 'USDT' })),
    ),
}
