import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { signedIn } from '@/host/signed-in'
import { t } from '@/i18n'
import { everyPage } from '@/kit/every-page'
import { inTime } from '@/kit/patience'
import { dec, type Figure } from '@/lib/decimal'
import { holdingKey } from '@/trading/stocks/holding-value'
import { fromDollars } from '@/trading/stocks/ordering'
import type { StockCloseAllResult, StockCloseInfo, StockHolding, StockOrder } from '@/trading/stocks/records'
import { trialOf } from '@/trading/stocks/coupon'
import { type Notice, unknownSale } from '@/trading/stocks/notices'
import { forThisLogin } from '@/store/session'
import { everyOpenOrder, mostAtOnce } from './cancel-all'

/** What is sold when everything is. */
export interface Clearance {
  holdings: StockHolding[]
  symbols: string[]
  /** All shares together. */
  shares: string
  /** Open orders to sell, which are cancelled first. */
  cancelled: number
  /** What trial funds may have paid of the shares, in US dollars; they get it back first. */
  lent?: string
  /** A holding is worth more than an order may be. */
  isSplit: boolean
  info: StockCloseInfo
}

export function planClearance(
  holdings: StockHolding[],
  orders: StockOrder[],
  info: StockCloseInfo,
  largest: Figure,
): Clearance {
  return {
    holdings,
    symbols: [...new Set(holdings.map(({ symbol }) => symbol).filter(Boolean))],
    shares: dec.cut(dec.sum(holdings.map(({ holdTotal }) => holdTotal)), 5) ?? '0',
    cancelled: orders.filter(({ orderType }) => orderType === 'SELL').length,
    lent: dec.sum(holdings.map(holding => trialOf(holding) ?? 0)),
    isSplit: holdings.some(({ marketValue, market }) => dec.compare(marketValue, fromDollars(market, largest)) === 1),
    info,
  }
}

/** What the user reads before they agree. Prices move on, and change nothing of it. */
export const termsOf = ({ holdings, cancelled, isSplit, lent }: Clearance): string =>
  JSON.stringify([holdings.map(holding => [holdingKey(holding), holding.holdTotal]), cancelled, isSplit, lent])

/** Every holding and every open order, also on pages that the user hasn't seen. Nothing when a part didn't come. */
export async function askClearance(
  largest: Figure,
  { isQuiet }: RequestOptions,
): Promise<ApiResponse<Clearance | null> | undefined> {
  const uid = signedIn.uid
  const options = { ...inTime(), isQuiet }
  const [holdings, orders, info] = await Promise.all([
    everyPage<StockHolding>(page => forThisLogin($api.stockhold(page, options)), holdingKey, isQuiet),
    everyOpenOrder(options),
    forThisLogin($api.queryStockCloseInfo({ uid, closeType: 2, symbol: '', market: '' }, options)),
  ])
  if (info && info.code !== 200) return { ...info, result: null }
  if (!holdings || !orders || !info) return undefined
  return { ...info, result: planClearance(holdings, orders, info.result, largest) }
}

/** Why not everything can be sold now. */
export function findObstacle({ symbols }: Clearance): Notice | undefined {
  if (!symbols.length) return { title: t('stocks.nothingSold'), text: t('ct.noPositionToClose') }
  if (symbols.length > mostAtOnce) return { title: t('stocks.nothingSold'), text: t('ct.max20Positions'), tone: 'warn' }
  return undefined
}

/** What was sold, what waits for its market and what was refused; nobody knows unless the platform says how it ended. */
export function noticeOfClearance(result: StockCloseAllResult, asked: number): Notice {
  const { closeResult, closeCount, waitCount, splitCount } = result
  const refused = Number(dec.sub(asked, dec.add(closeCount, waitCount)))
  const isCounted = !Number.isNaN(refused)
  const outcomes: Record<number, Notice | undefined> = {
    1: {
      title: t('stocks.allSold'),
      text: t('nc.cta2.closeSuccessAll', { count: closeCount ?? asked }),
      tone: 'rise',
      leadsTo: 'past',
    },
    2: {
      title: t('stocks.partWaits'),
      text: isCounted
        ? t('nc.cta2.closeSuccessPartial', { closeCount, waitCount })
        : `${t('ct.tradeableStocksWillExecute')} ${t('ct.nonTradingWillQueue')}`,
      leadsTo: 'open',
    },
    3: {
      title: t('stocks.allWaits'),
      text: t('nc.cta2.nonTradingAutoClose', { waitCount: waitCount ?? asked }),
      leadsTo: 'open',
    },
    4: {
      title: t('stocks.partRefused'),
      text: refused > 0 ? t('nc.cta2.partialCloseFailed', { closeCount, waitCount, refused }) : t('stocks.someRefused'),
      tone: 'warn',
      leadsTo: 'open',
    },
  }
  const notice = outcomes[closeResult] ?? unknownSale()
  return splitCount ? { ...notice, text: `${notice.text}\n${t('ct.autoSplitOrderDesc1')}` } : notice
}
