import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import { directionKey, filledMoney } from '@/trading/contracts/amounts'
import type { ContractOrder } from '@/trading/contracts/records'
import { contractsKey } from '@/trading/contracts/unit'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

const usdt = (figure: Figure) => `${amountText(figure)} USDT`
const pieces = (figure: Figure) => `${amountText(figure, 0)} ${t(contractsKey)}`

/** An order as it was carried out. */
export function orderLines(order: ContractOrder): DetailLine[] {
  const { type, kind, side, volume, dealVolume, avgPrice, price, realizedAmount } = order
  const isMarket = type === 2
  // A market order that opens is told in money.
  const isMoney = isMarket && kind === 'OPEN'
  const size = isMoney ? usdt : pieces
  return [
    { label: t('ct.ctNew.orderNumber'), value: order.id, copy: true },
    {
      label: t('ct.ctNew.type'),
      value: `${t(isMarket ? 'ct.ctNew.marketPrice' : 'ct.ctNew.limitPrice')} / ${t(directionKey(kind, side))}`,
      tone: side === 'BUY' ? 'rise' : 'fall',
    },
    { label: t('contractHistory.ordered'), value: size(volume) },
    { label: t('contractHistory.filled'), value: size((isMoney ? filledMoney(order) : dealVolume) || 0) },
    { label: t('ct.ctNew.averageTransactionPrice'), value: usdt(avgPrice) },
    { label: t('ct.ctNew.commissionPrice'), value: isMarket ? undefined : usdt(price) },
    { label: t('Swap.Fee'), value: usdt(order.tradeFee) },
    {
      label: t('ct.ctNew.realizeProfitLoss'),
      value: kind === 'CLOSE' ? usdt(realizedAmount) : undefined,
      tone: dec.compare(realizedAmount, 0) === -1 ? 'fall' : 'rise',
    },
    { label: t('ct.ctNew.creationTime'), value: formatTimestamp(order.createAt) },
    { label: t('ct.ctNew.updateTime'), value: formatTimestamp(order.updateAt) },
  ]
}

/** The trades that made up an order. */
export const dealLines = ({ dealDetail = [] }: ContractOrder): DetailLine[][] =>
  dealDetail.map(({ ctime, volume, price, fee, role }) => [
    { label: t('ct.time'), value: formatTimestamp(ctime) },
    { label: t('ct.quantity'), value: pieces(volume) },
    { label: t('ct.price'), value: usdt(price) },
    { label: t('Swap.Fee'), value: usdt(fee) },
    { label: t('ct.ctNew.role'), value: t(role === 'TAKER' ? 'ct.ctNew.taker' : 'ct.ctNew.maker') },
  ])
