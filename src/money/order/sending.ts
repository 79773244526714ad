import type { ApiResponse } from '@/api'
import { forThisLogin } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

export type Answer<Result> = ApiResponse<Result> | undefined

/** What is on its way without an answer, so that the same order from another page joins it instead of doubling it. */
const underWay = new Map<string, Promise<Answer<unknown>>>()
sessionEnd.add(() => underWay.clear())

export function sendOnce<Result>(content: string, send: () => Promise<Answer<Result>>): Promise<Answer<Result>> {
  const running = underWay.get(content) as Promise<Answer<Result>> | undefined
  if (running) return running
  const answer = forThisLogin(send())
    .catch((error: unknown): undefined => void console.error(error))
    .finally(() => underWay.get(content) === answer && underWay.delete(content))
  underWay.set(content, answer)
  void answer.then(goOn)
  return answer
}

/** What came of an order stays on screen for so long before anything else takes its place. */
const timeToRead = 3000
let waiting: (() => void) | undefined

/**
 * Does something that takes the user away, such as following a link from another app, but not from an order that is being
 * sent: then it waits until the outcome could be read. Without an outcome it isn't done, for the order needs looking after.
 */
export function afterOrders(act: () => void): void {
  if (underWay.size) waiting = act
  else act()
}

function goOn(answer: Answer<unknown>): void {
  if (underWay.size) return
  const act = waiting
  waiting = undefined
  if (answer && act) setTimeout(() => afterOrders(act), timeToRead)
}
