/*
 * Registers the requests that close positions or set the prices protecting them, and a clock task
 * that ends positions without being asked. Both ways lead into Trading, through closeByOrder for
 * ordinary closes and closeByForce for trial ends and liquidations. What they share is the user's
 * desk, with its positions and orders, and the protection object on each position: otoPosition
 * writes it, protect reads it on each round, and keep rewrites it once one of its prices has been
 * used. The task runs liquidation first, then trial ends, then protection.
 */
import type Big from 'big.js'
import { amountOf, type Call, numberOf, ok, refuse, textOf, type User, type World } from '../frame/index.ts'
import { announceEnd } from '../markets/notices.ts'
import { notify } from '../notices/notices.ts'
import { closable, deskOf, directionOf, liquidationPrice, ofContract, type Position, type Protection } from './state.ts'
import { Trading } from './trading.ts'

const least = (a: Big, b: Big) => (a.lt(b) ? a : b)

/** How positions end: by their owner, at the prices that protect them, at the end of trial funds, or by force. */
export function operations(world: World): void {
  const trading = new Trading(world)
  // Searches the desk of the asking user alone, so the id of somebody else's position is simply
  // not found.
  const positionNamed = (user: User, id: unknown) => deskOf(user).positions.find(one => one.id === textOf(id))
  const noPosition = ({ say }: Call<unknown>) => refuse(404, say('This position is no longer open', '该仓位已不存在'))

  world.operation('closePosition', call => {
    const { user, body, say } = call
    const position = positionNamed(user, body.positionId)
    if (!position || !ofContract(body.contractId)(position)) return noPosition(call)
    const volume = amountOf(body.volume)
    // Only whole contracts pass, and no more than closable still allows: with 100 held and nothing
    // else pending, 101 is refused.
    if (!volume || !volume.eq(volume.round(0)) || volume.gt(closable(deskOf(user), position))) {
      return refuse(400, say('More than can be closed', '超过可平数量'))
    }
    const isLimit = numberOf(body.orderType) === 1
    const limit = isLimit ? amountOf(body.price) : null
    if (isLimit && !limit) return refuse(400, say('Enter a price', '请输入价格'))
    trading.closeByOrder(user, position, volume, limit ?? undefined)
    return ok()
  })

  world.operation('closePositionAll', ({ user, body }) => {
    const desk = deskOf(user)
    // Orders are cancelled before the positions are closed, those that would open something
    // included, so none of them can fill afterwards and leave a position behind.
    for (const order of desk.orders.filter(ofContract(body.contractId))) trading.cancel(user, order)
    for (const position of desk.positions.filter(ofContract(body.contractId))) {
      trading.closeByOrder(user, position, position.volume)
    }
    return ok()
  })

  world.operation('otoPosition', call => {
    const { user, body, say } = call
    const position = positionNamed(user, body.positionId)
    if (!position) return noPosition(call)
    const [takeProfit, stopLoss] = [amountOf(body.takeProfitPrice), amountOf(body.stopLossPrice)]
    const volume = amountOf(body.volume) ?? position.volume
    const price = trading.priceOf(position.contract)
    // Positive for a long position. Multiplied by it, a distance from the price is above zero on
    // the winning side and below zero on the losing side, so one comparison serves both sides.
    const direction = directionOf(position.side)
    if (!takeProfit && !stopLoss) return refuse(400, say('Enter a price', '请输入价格'))
    if (!volume.eq(volume.round(0))) return refuse(400, say('Only whole contracts can be closed', '仅支持整张平仓'))
    // A volume equal to the whole position is stored as undefined below, which means "all there
    // is". A stop set on 10 of 10 contracts therefore covers 100 once 90 more are merged in.
    if (volume.gt(position.volume)) return refuse(400, say('More than the position holds', '超过持仓数量'))
    // A missing price makes the chain undefined and skips the check. A price equal to the market
    // is refused as well, because it would trigger on the next round.
    if (takeProfit?.minus(price).times(direction).lte(0)) {
      return refuse(400, say('Take profit lies on the wrong side of the price', '止盈价格方向错误'))
    }
    if (stopLoss?.minus(price).times(direction).gte(0)) {
      return refuse(400, say('Stop loss lies on the wrong side of the price', '止损价格方向错误'))
    }
    // Both prices take the place of the earlier ones in one step, so the position is never without.
    position.protection = {
      takeProfit: takeProfit ?? undefined,
      stopLoss: stopLoss ?? undefined,
      volume: volume.eq(position.volume) ? undefined : volume,
      limit: amountOf(body.closeProfitPrice) ?? undefined,
    }
    trading.tell(user)
    return ok()
  })

  world.operation('resetOtoPosition', call => {
    const position = positionNamed(call.user, call.body.positionId)
    if (!position) return noPosition(call)
    position.protection = undefined
    trading.tell(call.user)
    return ok()
  })

  /** Orders that would close it too go first. */
  function closeNow(user: User, position: Position, volume: Big): void {
    const { orders } = deskOf(user)
    for (const order of orders.filter(one => one.kind === 'CLOSE' && one.positionId === position.id)) {
      trading.cancel(user, order)
    }
    // The position may have shrunk since the protection was set: with 40 protected and 30 left, 30
    // are closed.
    trading.closeByOrder(user, position, least(volume, position.volume))
  }

  /** Of two prices one has done its work. The other one stays for what is left. */
  function keep(user: User, position: Position, other: Pick<Protection, 'takeProfit' | 'stopLoss'>): void {
    // A partial volume survives only while it is smaller than the position; otherwise it becomes
    // undefined and covers the rest. The finished order is not carried over, so protect does not
    // come here for it again.
    const volume = position.protection?.volume
    const isNeeded = position.volume.gt(0) && (other.takeProfit || other.stopLoss)
    position.protection = isNeeded ? { ...other, volume: volume?.lt(position.volume) ? volume : undefined } : undefined
    trading.tell(user)
  }

  function protect(user: User, position: Position): void {
    const { protection } = position
    if (!protection) return
    const price = trading.priceOf(position.contract)
    const direction = directionOf(position.side)
    const { takeProfit, stopLoss, volume = position.volume, limit, order } = protection
    // Status 2 is a filled order. While the limit order still waits, the protection has no
    // takeProfit, so a second one is not placed.
    if (order?.status === 2) {
      keep(user, position, { stopLoss })
    } else if (stopLoss?.minus(price).times(direction).gte(0)) {
      closeNow(user, position, volume)
      keep(user, position, { takeProfit })
    } else if (takeProfit?.minus(price).times(direction).lte(0)) {
      if (limit) {
        // Takes no more than other closing orders leave free. What is stored below is
        // protection.volume, not the defaulted volume, so "all there is" keeps its meaning.
        const taken = least(volume, closable(deskOf(user), position))
        // Other orders close all of it already; should they be cancelled, this one takes its turn.
        if (taken.lte(0)) return
        // The stop stays until the limit order is filled.
        position.protection = {
          stopLoss,
          volume: protection.volume,
          order: trading.closeByOrder(user, position, taken, limit),
        }
        trading.tell(user)
      } else {
        closeNow(user, position, volume)
        keep(user, position, { stopLoss })
      }
    }
  }

  function endTrial(user: User, position: Position): void {
    // Only positions with an end time are concerned; the others leave here untouched.
    if (!position.closesAt) return
    if (position.closesAt <= world.clock.now()) {
      trading.closeByForce(user, position, trading.priceOf(position.contract), 'trial')
    } else announceEnd(world, user.uid, position, 1)
  }

  function liquidate(user: User, position: Position): void {
    const price = trading.priceOf(position.contract)
    // True when the price has reached the limit or gone past it on the losing side: down to it for
    // a long, up to it for a short.
    const isBeyond = (limit: Big) => price.minus(limit).times(directionOf(position.side)).lte(0)
    if (!isBeyond(liquidationPrice(position))) return
    const worst = liquidationPrice(position, 1)
    // The price can jump far past the liquidation price between two rounds. The worst price caps
    // what is paid, so the loss stays within the margin.
    const paid = isBeyond(worst) ? worst : price
    trading.closeByForce(user, position, paid, 'liquidation')
    const [symbol, isLong] = [`${position.contract.coin.code}USDT`, position.side === 'BUY']
    notify(world, user, {
      type: 1,
      title: ['Position liquidated', '仓位已被强制平仓'],
      subTitle: [
        `Your ${isLong ? 'long' : 'short'} position in ${symbol} was closed by force at ${paid.toFixed()} USDT.`,
        `您的 ${symbol} ${isLong ? '多' : '空'}仓已在 ${paid.toFixed()} USDT 被强制平仓。`,
      ],
      linkType: 30,
      link: `/pagesA/project/assets/order/orderTradeForce?positionId=${position.id}`,
    })
  }

  world.clock.every(500, () => {
    for (const user of world.people.users.values()) {
      const desk = deskOf(user)
      for (const end of [liquidate, endTrial, protect]) {
        // The positions are copied anew for each step. Closing removes entries while the loop
        // runs, and a position liquidated in the first step must not reach the next two.
        for (const position of [...desk.positions]) end(user, position)
      }
    }
  })
}
