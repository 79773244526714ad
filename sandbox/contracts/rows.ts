/*
 * Flattens a desk's positions, orders and closings into the records that the app receives, with
 * Big figures mostly written as decimal strings. Rows are worked out from the state at the moment
 * of the call, and nothing here changes that state. A closing also builds on the position's former
 * row in desk.closed, so its row has to be made while the position still has its old volume and
 * margin, and the caller has to put it in place of the former one.
 */
import Big from 'big.js'
import type { ContractOrder, ContractPosition, ContractPositionHistory } from '../../src/trading/contracts/records.ts'
import type { Contract } from '../markets/contracts.ts'
import { couponFields } from './coupons.ts'
import { closable, type Desk, liquidationPrice, type Order, type Position, valueOf } from './state.ts'

const nameOf = ({ coin }: Contract) => `E-${coin.code}-USDT`
/**
 * An empty string stands for no price; a price of zero would still read '0'.
 */
const orNone = (price: Big | undefined) => price?.toFixed() ?? ''

/** Positions, orders and closed positions as the app reads them. */
export function positionRow(desk: Desk, position: Position): ContractPosition {
  const { id, contract, side, leverage, volume, price, margin, openFee, openedAt, protection } = position
  // With 9 contracts open and 3 of them in pending closing orders, closable gives 6 and
  // pendingCloseVolume 3. The risk level rises by one for every 20 of leverage, up to 5: leverage
  // 10 gives 1. closesAt is in milliseconds, autoCloseTime in whole seconds.
  return {
    positionId: id,
    contractId: contract.id,
    contractName: nameOf(contract),
    side,
    leverageLevel: leverage,
    volume: volume.toFixed(),
    pendingCloseVolume: volume.minus(closable(desk, position)).toFixed(),
    avgPrice: price.toFixed(),
    multiplier: contract.multiplier,
    pricePrecision: contract.decimals,
    holdAmount: margin.toFixed(),
    reducePrice: liquidationPrice(position).toFixed(),
    otoProfitPrice: orNone(protection?.takeProfit),
    otoLossPrice: orNone(protection?.stopLoss),
    price: price.toFixed(),
    openTradeFee: openFee.toFixed(),
    adlRiskLevel: Math.min(5, Math.ceil(leverage / 20)),
    createAt: openedAt,
    autoCloseTime: position.closesAt && Math.floor(position.closesAt / 1000),
    ...couponFields(position.coupon),
  }
}

export function orderRow(desk: Desk, order: Order, price: Big): ContractOrder {
  const { contract, volume, filled, money, paid } = order
  // Filled contracts in coins, for the average price: 1000 USDT paid for 10 contracts of 0.001
  // make 100,000. With nothing filled, the check on avgPrice avoids a division by zero.
  const coins = filled.times(contract.multiplier)
  // For an order placed in USDT, volume and dealVolume are both in USDT, otherwise both in
  // contracts.
  return {
    id: order.id,
    contractId: contract.id,
    contractName: nameOf(contract),
    side: order.side,
    kind: order.kind,
    type: order.type,
    status: order.status,
    leverageLevel: order.leverage,
    price: order.price.toFixed(),
    volume: (money ?? volume).toFixed(),
    dealVolume: (money ? paid : filled).toFixed(),
    curPrice: price.toFixed(),
    avgPrice: filled.gt(0) ? paid.div(coins).round(contract.decimals).toFixed() : '--',
    multiplier: contract.multiplier,
    pricePrecision: contract.decimals,
    mergeType: desk.isMerged ? 1 : 0,
    tradeFee: order.fee.toFixed(),
    positionValue: (money ?? valueOf(contract, volume, order.price)).round(2).toFixed(),
    dealMoney: paid.round(6).toFixed(),
    tradePercent: volume.gt(0) ? Number(filled.div(volume).round(4)) : 0,
    // What the whole order needs, also once it is filled and the position holds it.
    margin: valueOf(contract, volume, order.price).div(order.leverage).round(2).toFixed(),
    createAt: order.createdAt,
    updateAt: order.updatedAt,
    realizedAmount: order.profit.toFixed(),
    dealDetail: order.deals,
    ...couponFields(order.coupon),
  }
}

/**
 * One act of closing: volume is the part closed now, profit and fee are what was really booked,
 * and the fee is positive.
 */
interface Closing {
  volume: Big
  price: Big
  profit: Big
  fee: Big
  reason: 'user' | 'liquidation' | 'trial'
  time: number
}

/** One row a position: each part that is closed adds to it. Of a liquidation, price and quantity are its own. */
export function closedRow(desk: Desk, position: Position, closing: Closing): ContractPositionHistory {
  const { id, contract, side, leverage, price, margin, openFee, funding } = position
  const before = desk.closed.find(({ positionId }) => positionId === id)
  const sum = (figure: unknown, more: Big) => new Big(Number(figure ?? 0)).plus(more)
  // A liquidation starts price and quantity anew, while profit and fees still add to the former
  // row.
  const earlier = closing.reason === 'liquidation' ? undefined : before
  const closed = sum(earlier?.closeVolume, closing.volume)
  // Turns the earlier average back into a sum, to weigh it with this part: 4 closed at 100 and
  // then 6 at 110 give (400 + 660) / 10 = 106.
  const worth = sum(earlier?.closePrice, new Big(0)).times(sum(earlier?.closeVolume, new Big(0)))
  const profit = sum(before?.closeProfit, closing.profit)
  const closeFee = sum(before?.closeTradeFee, closing.fee)
  // Funding carries its own sign: what the user paid is negative already, hence plus.
  const net = profit.minus(closeFee).minus(openFee).plus(funding)
  // The margin at the first closing stays the base of pnlPercent, because position.margin shrinks
  // with each part.
  const put = new Big(Number(before?.openAmount ?? margin))
  const left = position.volume.minus(closing.volume)
  // orderPositionValue takes the contracts closed before together with those open until now:
  // closing 4 of 10 and then the other 6 gives the value of 10 both times.
  return {
    positionId: id,
    contractId: contract.id,
    contractName: nameOf(contract),
    symbol: `${contract.coin.code}-USDT`,
    icon: `/files/coins/${contract.coin.code}.svg`,
    side,
    mergeType: desk.isMerged ? 1 : 0,
    leverageLevel: leverage,
    openPrice: price.toFixed(),
    closePrice: worth.plus(closing.price.times(closing.volume)).div(closed).round(contract.decimals).toFixed(),
    closeVolume: closed.toFixed(),
    volume: left.toFixed(),
    multiplier: contract.multiplier,
    pricePrecision: contract.decimals,
    realizedPnl: net.round(6).toFixed(),
    closeProfit: profit.toFixed(),
    pnlPercent: put.gt(0) ? Number(net.div(put).round(6)) : 0,
    capitalFee: funding.toFixed(),
    fee: openFee.plus(closeFee).toFixed(),
    openTradeFee: openFee.toFixed(),
    closeTradeFee: closeFee.toFixed(),
    openAmount: put.toFixed(),
    orderPositionValue: valueOf(contract, sum(before?.closeVolume, position.volume), price).round(6).toFixed(),
    reducePrice: liquidationPrice(position).toFixed(),
    coinSymbol: 'USDT',
    isForceClose: closing.reason === 'liquidation',
    isAdl: false,
    isPartialClose: left.gt(0),
    isExperienceGoldClose: closing.reason === 'trial',
    createAt: position.openedAt,
    updateAt: closing.time,
    ...couponFields(position.coupon),
  }
}
