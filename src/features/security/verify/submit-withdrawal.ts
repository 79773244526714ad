import { $api } from '@/api'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { router } from '@/router/router'
import { sessionEnd } from '@/store/session-life'
import { checks } from './checks'
import WithdrawalUnknown from './WithdrawalUnknown.vue'

export type WithdrawalOutcome =
  | { state: 'accepted'; transactionId: string }
  | { state: 'refused'; message: string }
  /** No answer came: it may be on its way, so it is not sent again. */
  | { state: 'unknown' }
  /** None waits to be sent: the app was started anew, or a link led here. */
  | { state: 'missing' }

type Draft = Record<string, unknown>

/** Sendings without an answer yet, by what they send. */
const underWay = new Map<string, Promise<WithdrawalOutcome>>()
sessionEnd.add(() => underWay.clear())

/** Confirming again makes a new PIN text, but not another withdrawal. */
const contentOf = (draft: Draft) => JSON.stringify({ ...draft, tradePass: undefined })

const keep = (draft: Draft) => handOver.put('withdraw', draft, ['tradePass'])

/**
 * Sends the withdrawal that was handed over, once. Asked again, it waits for the same answer or gives the one that came;
 * only after a refusal, or when the user has confirmed with the PIN anew, something is sent again.
 */
export async function submitWithdrawal(): Promise<WithdrawalOutcome> {
  const draft = handOver.peek('withdraw')
  if (!draft) return { state: 'missing' }
  if ('transactionId' in draft) return { state: 'accepted', transactionId: String(draft.transactionId) }
  const content = contentOf(draft)
  const sending = underWay.get(content)
  if (sending) return sending
  if (!handOver.take('withdraw')) return { state: 'unknown' }

  const answer = send(draft, content).finally(() => underWay.delete(content))
  underWay.set(content, answer)
  return answer
}

async function send(draft: Draft, content: string): Promise<WithdrawalOutcome> {
  const reply = await $api.withdraw<{ transactionId?: string | number } | null>(draft)
  const present = handOver.peek('withdraw')
  const isPresent = present !== undefined && contentOf(present) === content
  if (!reply) {
    if (isPresent) handOver.take('withdraw')
    return { state: 'unknown' }
  }
  if (reply.code !== 200) {
    if (present === draft) keep(draft)
    return { state: 'refused', message: reply.msg }
  }
  const transactionId = String(reply.result?.transactionId ?? '')
  if (isPresent) keep({ ...draft, tradePass: undefined, transactionId })
  return { state: 'accepted', transactionId }
}

function showResult(transactionId: string, { symbolIcon }: Draft): void {
  storage.set('icond', symbolIcon ?? '')
  router.push({ name: 'succeedWithdraw', params: { transactionId } })
}

/** For the check before it: gives the id of an accepted withdrawal, and tells of a refused one. */
async function sendChecked(): Promise<string | false | undefined> {
  const outcome = await submitWithdrawal()
  if (outcome.state === 'accepted') return outcome.transactionId
  if (outcome.state === 'unknown') return undefined
  showToast(outcome.state === 'refused' ? outcome.message : t('security.nothingWaiting'))
  return false
}

/**
 * For the page on which the user has confirmed the withdrawal that was handed over: adds the PIN as it was encrypted and
 * goes on to the security check, after which it is sent. One that was accepted before shows its result instead.
 */
export function verifyWithdrawal(tradePass: string): void {
  const draft = handOver.peek('withdraw')
  if (!draft) return showToast(t('security.nothingWaiting'))
  if ('transactionId' in draft) return showResult(String(draft.transactionId), draft)
  keep({ ...draft, tradePass })
  checks.ask({
    type: 'verify',
    notice: t('emailVerify.forWithdrawal'),
    startsAt: { name: 'withdraw' },
    seenAt: { name: 'orderHistory', params: { type: 'WITHDRAW' } },
    unknown: WithdrawalUnknown,
    send: sendChecked,
    done: transactionId => showResult(transactionId, draft),
  })
}
