/** Channels whose every frame tells all there is, so that only the newest one counts. */
const wholeStates =
  /^\{"channel":"((?:flash_prices|index_mark_price|rate_symbol_all|market_(?:ticker|price)|market_e_[a-z0-9]+_(?:trade_ticker|info|depth_step\d)|user_position_\w+|stock-(?:zyjg|sdhq|jbhq)-[^"]+))"/

/**
 * Passes a frame on at once and what follows it in bundles, without frames that a newer one has made worthless.
 * So the screen has the same work however often the platform tells it something.
 */
export function gather(pass: (frames: string[]) => void, pause = 8): (frame: string) => void {
  const waiting = new Map<unknown, string>()
  let isPausing = false

  function passAll(): void {
    isPausing = waiting.size > 0
    if (!isPausing) return
    pass([...waiting.values()])
    waiting.clear()
    setTimeout(passAll, pause)
  }

  return frame => {
    waiting.set(wholeStates.exec(frame)?.[1] ?? Symbol('frame'), frame)
    if (!isPausing) passAll()
  }
}
