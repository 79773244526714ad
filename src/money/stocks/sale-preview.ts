/*
 * Keeps the estimate of a sale in step with the number of shares entered. A watcher starts `load`
 * at set-up and at each change of the quantity; it asks for the market's status and the closing
 * figures together and stores both with the share count they were asked for. `current` compares
 * that count with the quantity now wanted, while `last` goes on showing the earlier answer.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import type { StockHolding, StockOrderRequest } from '@/market/stocks/records'
import { forThisLogin } from '@/store/session'
import { openingText, type SalePreview } from './sale'

/** Asks what a sale would bring and when, anew for each number of shares. */
export function useSalePreview(holding: StockHolding, sale: () => StockOrderRequest | undefined) {
  const { market, symbol, userCouponId, userCouponType } = holding
  const preview = shallowRef<SalePreview>()
  const hasFailed = ref(false)
  const latest = useLatest()

  async function load(): Promise<void> {
    // The strict comparison in `current` matches only if the order's quantity is text as well. An
    // empty or missing quantity asks nothing and leaves the last preview standing.
    const shares = String(sale()?.quantity ?? '')
    if (!shares) return
    hasFailed.value = false
    const coupon = userCouponType === 'COMPENSATE' && userCouponId ? { userCouponId } : {}
    const question = { uid: storage.get<string>('uid') ?? '', closeType: 1, symbol, market, ...coupon } as const
    const reply = await latest(
      forThisLogin(
        Promise.all([
          $api.stockmarketstatus({ market }),
          $api.queryStockCloseInfo({ ...question, closeCount: shares }),
        ]),
      ),
    )
    if (!reply) return
    const [status, info] = reply.answer ?? []
    if (status?.code === 200 && info?.code === 200 && info.result) {
      const session = status.result?.data?.[0]
      preview.value = {
        shares,
        isTrading: (session?.status ?? status.result?.msg) === 'TRADING',
        opens: openingText(market, session?.openTime, info.result),
        info: info.result,
      }
      return
    }
    hasFailed.value = true
    // A lost answer, or one of code 200 without a result, sets `hasFailed` but shows no message.
    // Of two refusals, that of the market status is shown.
    const refusal = [status, info].find(answer => answer && answer.code !== 200)
    if (refusal) showRefusal(refusal)
  }
  watch(() => sale()?.quantity, load, { immediate: true })

  return {
    /** Also while another number of shares is asked about. */
    last: preview,
    /** Of exactly the shares that are to be sold. */
    current: computed(() => (preview.value?.shares === sale()?.quantity ? preview.value : undefined)),
    hasFailed,
    load,
  }
}
