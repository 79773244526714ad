import { readFrame } from '@/api'
import { onFeedOpen, onFrame, sendCommand } from '../feed'
import type { KlineBar } from './records'

interface Question {
  isOpen: boolean
  reply: Promise<KlineBar[] | undefined>
  send(): void
  finish(bars?: KlineBar[]): void
}

const repeatPause = 4000

/** What was asked on each channel since the connection stands, by the bar before which the answer ends. */
const asked = new Map<string, Map<number, Question>>()

/** Asks for the newest bars of a channel, or for those before one. After ten seconds there are none. */
export function requestBars(channel: string, endIdx?: number, timeout = 10_000): Promise<KlineBar[] | undefined> {
  const questions = asked.get(channel) ?? new Map<number, Question>()
  asked.set(channel, questions)
  const same = questions.get(endIdx ?? Infinity)
  if (same?.isOpen) return same.reply

  const send = () => sendCommand({ event: 'req', params: { channel, cb_id: '1', endIdx } })
  let finish!: Question['finish']
  const reply = new Promise<KlineBar[] | undefined>(resolve => (finish = resolve))
  const question: Question = { isOpen: true, reply, send, finish }
  questions.set(endIdx ?? Infinity, question)
  const repeating = setInterval(send, repeatPause)
  const giveUp = setTimeout(finish, timeout)
  void reply.then(() => {
    question.isOpen = false
    clearInterval(repeating)
    clearTimeout(giveUp)
  })
  send()
  return reply
}

/**
 * A reply names only its channel, but its last bar tells which question it answers. So none waits for another, and one
 * that comes late or twice is not taken for the answer to the next.
 */
onFrame(({ event_rep, channel = '', data }) => {
  const questions = asked.get(channel)
  if (event_rep !== 'rep' || !questions) return
  const bars = readFrame('contractBars', data) ?? []
  const last = bars.at(-1)?.idx ?? -Infinity
  questions.get(Math.min(...[...questions.keys()].filter(end => end > last)))?.finish(bars)
})

/** What a lost connection took along is asked again on the next one. */
onFeedOpen(() => {
  for (const questions of asked.values()) {
    for (const [end, { isOpen, send }] of questions) {
      if (isOpen) send()
      else questions.delete(end)
    }
  }
})
