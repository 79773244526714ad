import { computed } from 'vue'
import { $api } from '@/api'
import { t, type TextKey } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { useAssetFigures } from '@/money/totals/assets'
import { usePriced } from '@/money/totals/priced'
import { useSettings } from '@/store/settings'
import './records'

/** The platform's code for the contract account as a whole, and for its money without the open profit. */
const [assetType, walletBalance] = [2, 6] as const

export function useContractAccount() {
  const settings = useSettings()
  const assets = useAssetFigures([assetType])
  const { coin } = assets
  const wallet = usePriced(coin, (convertCoin, options) =>
    $api.amount({ assetType: walletBalance, convertCoin }, options),
  )
  const profit = usePriced(coin, (convertCoin, options) => $api.unrealizedProfit({ convertCoin }, options))

  const line = (label: TextKey, amount: Figure) => ({
    label: t(label),
    value: settings.assetsMask ? '***' : moneyText(coin.value, amount),
  })
  return {
    assets,
    assetType,
    parts: computed(() => [
      line('wallet.walletBalance', wallet.value.value?.amount),
      // Where nothing is open the platform may name no figure.
      line('wallet.unrealizedProfit', profit.value.value && (profit.value.value.convertAmount || 0)),
    ]),
    /** Asked side by side, so that the parts add up to the total. */
    load: () => Promise.all([assets.load(), wallet.load(), profit.load()]),
  }
}
