import { onScopeDispose, watch } from 'vue'
import { $api, type ApiResponse, serverNow } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { signedIn } from '@/host/signed-in'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { useSession } from '@/store/session'
import { useSettings } from '@/store/settings'
import { onFeedOpen, onFrame } from '../feed'
import { useChannels } from '../use-channels'
import { readStockFrame } from './frames'
import { isFresh, isNearPrice, readDepth, readQuote } from './quotes'
import { forThisStock, useStock } from './stock'

/** What is missing reads "--" and is asked for again. */
const quietly = { isQuiet: true }

const resultOf = <Result>(reply: ApiResponse<Result> | undefined) => (reply?.code === 200 ? reply.result : undefined)

/** Asks for the order book where the feed has told none that fits the price. */
async function loadBook(): Promise<void> {
  const stock = useStock()
  const reply = await forThisStock($api.usdepthItems({ symbol: stock.code, market: stock.market }, quietly))
  const row = resultOf(reply)?.[0]
  const book = row && readDepth(row)
  // The feed may have been faster.
  if (!stock.book && book && isNearPrice(book, stock.price)) stock.book = book
}

/**
 * Keeps the store's figures of the chosen stock, its rule and its market's status moving while the page is on screen.
 * With `forDetail` without what concerns the user's positions.
 */
export function useStockFeed({ forDetail = false } = {}) {
  const stock = useStock()
  const page = usePage()

  useChannels(() => {
    const ofStock = ['stock-zyjg', 'stock-sdhq', 'stock-jbhq'].map(name => `${name}-${stock.code}`)
    const uid = useSession().isLogin && signedIn.uid
    if (!uid) return ofStock
    const ofUser = ['stock-order-status', ...(forDetail ? [] : ['stock-laster-price', 'stock-close-position-filled'])]
    return [...ofStock, ...ofUser.map(name => `${name}-${uid}`)]
  })

  const newest = { quote: useLatest(), status: useLatest(), company: useLatest(), rule: useLatest(), info: useLatest() }

  async function loadQuote(): Promise<void> {
    const reply = await newest.quote(forThisStock($api.realtimeQuote({ symbol: stock.code }, quietly)))
    const row = resultOf(reply?.answer)?.[0]
    // What the feed told meanwhile is newer.
    if (!row || (stock.quote?.timestamp ?? 0) > (row.timestamp ?? 0)) return
    stock.showQuote(readQuote(row))
  }

  async function loadStatus(): Promise<void> {
    const { market } = stock
    const reply = await newest.status($api.stockmarketstatus({ market }, quietly))
    if (reply && market === stock.market) stock.marketStatus = resultOf(reply.answer)?.data?.[0]
  }

  async function loadCompany(): Promise<void> {
    const reply = await newest.company(forThisStock($api.storckCompanyBasicInfo({ symbol: stock.code }, quietly)))
    stock.company = resultOf(reply?.answer) ?? stock.company
  }

  async function loadRule(): Promise<void> {
    const reply = await newest.rule(forThisStock($api.quoteStockTrade({ symbol: stock.code }, quietly)))
    const rules = resultOf(reply?.answer)
    if (!rules) return
    // A stock without rules of its own is traded by the usual ones.
    const rule = rules[0] ?? {}
    if (rule.symbol && rule.symbol !== stock.code) return
    stock.rule = rule
    stock.decimals = rule.spreadScale ?? 2
  }

  async function loadInfo(): Promise<void> {
    const reply = await newest.info(forThisStock($api.stockInfo({ symbol: stock.code }, quietly)))
    stock.info = resultOf(reply?.answer) ?? stock.info
  }

  const load = () =>
    Promise.all([loadQuote(), loadStatus(), loadCompany(), loadRule(), loadInfo(), stock.book || loadBook()])

  /** What didn't come is asked for again: without it nothing can be ordered. */
  const loadMissing = () =>
    Promise.all([
      stock.quote || loadQuote(),
      stock.marketStatus || loadStatus(),
      stock.rule || loadRule(),
      stock.info || loadInfo(),
      stock.book || loadBook(),
    ])

  /** Nothing was told meanwhile: prices from before must not pass for those of now. */
  function catchUp(): void {
    if (stock.quote && !isFresh(stock.quote, serverNow())) stock.forgetPrices()
    stock.heldPrices = {}
    void load()
  }
  watch(
    () => `${stock.market} ${stock.code}`,
    () => page.isShown && load(),
    { immediate: true },
  )
  onScopeDispose(onFeedOpen(() => page.isShown && catchUp()))
  onPageShow(catchUp)
  useRepeated(loadMissing, 3000)
  // The line may live while this stock's own channel is silent: nobody trades it, or the platform has dropped it.
  useRepeated(loadQuote, 10_000)
  useRepeated(loadStatus, 60_000)
  useRepeated(loadInfo, 600_000)

  /** Any answer carries the platform's time. */
  let clockAskedAt = 0
  onScopeDispose(
    onFrame(frame => {
      const hint = page.isShown ? readStockFrame(frame) : undefined
      if (!hint || (hint === 'out of step' && Date.now() - clockAskedAt < 5000)) return
      clockAskedAt = Date.now()
      void loadStatus()
    }),
  )

  const settings = useSettings()
  watch(
    () => [stock.info, settings.currentLanguage] as const,
    ([info, language]) => {
      const names = language === 'en' ? [info?.usName, info?.cnyName] : [info?.cnyName, info?.usName]
      stock.name = names.find(Boolean) ?? stock.name
    },
  )
  return { stock, reload: load }
}
