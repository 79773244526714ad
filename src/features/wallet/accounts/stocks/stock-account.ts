import { computed } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { fixedText } from '@/lib/amounts'
import type { StockMarket } from '@/lib/market-calendar'
import { useAssetFigures } from '@/money/totals/assets'
import { usePriced } from '@/money/totals/priced'
import { useSettings } from '@/store/settings'
import { profitText } from '@/trading/stocks/figures'
import { currencyOf } from '@/trading/stocks/ordering'

const assetTypes: Record<StockMarket, number> = { US: 3, HK: 4 }

/** What a stock account is worth in the user's currency, and what its shares have earned in that of their market. */
export function useStockAccount(market: StockMarket) {
  const settings = useSettings()
  const assetType = assetTypes[market]
  const assets = useAssetFigures([assetType])
  const currency = currencyOf(market)
  const account = usePriced(currency, (_, options) => $api.stockAccount({ market }, options))

  return {
    assets,
    assetType,
    figures: computed(() => {
      const { marketValue, yjYkAmount, allYkAmount } = account.value.value ?? {}
      const lines = [
        { label: t('wallet.marketValue'), value: `${fixedText(marketValue)} ${currency}` },
        { label: t('wallet.floatProfit'), ...profitText(yjYkAmount, currency) },
        { label: t('wallet.realizedProfit'), ...profitText(allYkAmount, currency) },
      ]
      // The value of the shares would tell what the hidden total is.
      return settings.assetsMask ? lines.map(({ label }) => ({ label, value: '***' })) : lines
    }),
    load: () => Promise.all([assets.load(), account.load()]),
  }
}
