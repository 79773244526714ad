import { isConnected, onFeedOpen, onFrame, sendCommand } from './feed'
import type { MarketSocketFrame, SocketCommand } from './frames'

type Question = SocketCommand['params']

const asking = new Map<string, Promise<unknown>>()

/**
 * Asks once for history; after ten seconds there is none. A reply names only its channel,
 * so a second question on the same one waits for the answer to the first.
 */
export async function requestFrame(question: Question, timeout = 10_000): Promise<MarketSocketFrame | undefined> {
  const before = asking.get(question.channel)
  const answer = before ? before.then(() => ask(question, timeout)) : ask(question, timeout)
  asking.set(question.channel, answer)
  const frame = await answer
  if (asking.get(question.channel) === answer) asking.delete(question.channel)
  return frame
}

/** A question that a lost connection took along is asked again on the next one. */
function ask(question: Question, timeout: number): Promise<MarketSocketFrame | undefined> {
  const send = () => sendCommand({ event: 'req', params: question })
  return new Promise(resolve => {
    const finish = (frame?: MarketSocketFrame) => {
      stops.forEach(stop => stop())
      clearTimeout(timer)
      resolve(frame)
    }
    const stops = [
      onFeedOpen(send),
      onFrame(frame => {
        if (frame.event_rep === 'rep' && frame.channel === question.channel) finish(frame)
      }),
    ]
    const timer = setTimeout(finish, timeout)
    if (isConnected()) send()
  })
}
