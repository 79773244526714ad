import { type ApiResponse, askWithLogin } from '@/api'
import { waitFor } from '@/kit/patience'
import { ordersUnderWay } from '@/kit/renewal'
import { forThisLogin } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

export type Answer<Result> = ApiResponse<Result> | undefined

/** The platform took nothing, because the login had ended. */
export const signedOut: ApiResponse<never> = { code: 401, msg: '', result: undefined as never }

/**
 * What is on its way without an answer, so that the same order from another page joins it instead of doubling it: half of
 * a position, sold twice, is the whole.
 */
const underWay = new Map<string, Promise<Answer<unknown>>>()
/** Those of them for whose answer somebody waits. */
const awaited = new Set<Promise<Answer<unknown>>>()
sessionEnd.add(() => {
  underWay.clear()
  awaited.clear()
  ordersUnderWay.clear()
})

export function sendOnce<Result>(content: string, send: () => Promise<Answer<Result>>): Promise<Answer<Result>> {
  const running = underWay.get(content) as Promise<Answer<Result>> | undefined
  if (running) return running
  let isRefused = false
  const sent = forThisLogin(askWithLogin(send, () => (isRefused = true)))
    .catch((error: unknown): undefined => void console.error(error))
    .then(answer => (isRefused ? signedOut : answer))
    .finally(() => underWay.get(content) === sent && underWay.delete(content))
  underWay.set(content, sent)
  awaited.add(sent)
  ordersUnderWay.add(sent)
  void waitFor(sent, () => endWaiting(sent)).then(answer => endWaiting(sent, answer))
  return sent
}

/** Its user has read that nobody knows what became of it: whoever confirms the same from now on means another one. */
export function letGo(sent: Promise<Answer<unknown>>): void {
  for (const [content, running] of underWay) if (running === sent) underWay.delete(content)
  endWaiting(sent)
}

/** What came of an order stays on screen for so long before anything else takes its place. */
const timeToRead = 3000
let waiting: (() => void) | undefined

/**
 * Does something that takes the user away, such as following a link from another app, but not from an order that is being
 * sent: then it waits until the outcome could be read. Without an outcome it isn't done, for the order needs looking after.
 */
export function afterOrders(act: () => void): void {
  if (awaited.size) waiting = act
  else act()
}

function endWaiting(sent: Promise<Answer<unknown>>, answer?: Answer<unknown>): void {
  // Its form first makes room for the outcome.
  setTimeout(() => ordersUnderWay.delete(sent), answer ? 500 : 0)
  if (!awaited.delete(sent) || awaited.size) return
  const act = waiting
  waiting = undefined
  if (answer && act) setTimeout(() => afterOrders(act), timeToRead)
}
