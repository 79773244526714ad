import { numberOf, type World } from '../frame/index.ts'
import { encode, feedOf } from './feed.ts'

const variations = 64
const second = 1000

/**
 * Sends so many frames a second over the channels to which each connection listens, to measure what the app can take.
 * The frames are made beforehand, so that the sandbox keeps up. Answers with what was really sent.
 */
export async function flood(world: World, order: Record<string, unknown>): Promise<{ sent: number; seconds: number }> {
  const perSecond = Math.min(20_000, numberOf(order.frames, 1000))
  const length = Math.min(120, numberOf(order.seconds, 10)) * second
  const feed = feedOf(world)
  const now = world.clock.now()

  const framesOf = (name: string) => {
    const found = feed.find(name)
    if (!found) return []
    return Array.from({ length: variations }, (_, index) => {
      const frame = found.channel.frame(found.groups, now + index * 250)
      return frame && encode(name, frame)
    }).filter(frame => frame !== undefined)
  }
  const runs = [...feed.listeners].map(({ socket, channels }) => {
    const lists = [...channels].map(framesOf).filter(list => list.length > 0)
    return { socket, lists }
  })

  const start = performance.now()
  const total = Math.round((perSecond * length) / second)
  let each = 0
  let sent = 0
  while (each < total) {
    const due = Math.min(total, ((performance.now() - start) / second) * perSecond)
    for (; each < due; each++) {
      for (const { socket, lists } of runs) {
        const list = lists[each % lists.length]
        if (!list || socket.readyState !== socket.OPEN) continue
        socket.send(list[Math.floor(each / lists.length) % list.length])
        sent++
      }
    }
    await new Promise(resolve => void setTimeout(resolve, 4))
  }
  return { sent, seconds: (performance.now() - start) / second }
}
