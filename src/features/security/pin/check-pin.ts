import { $api } from '@/api'
import { encryptPassword, wasLost } from '@/api/encrypt'
import { patience } from '@/host/http'
import { t, type TextKey } from '@/i18n'
import { refusalText } from '@/kit/refusal'

/** What the PIN popup tells its page. */
export interface PinConfirmResult {
  /** "win": the PIN is right. "set": the user has none yet and has to set one first. */
  type: 'win' | 'set'
  /** For "win" the PIN as it was encrypted, to be sent as `tradePass`; it is good for one payment. Else what was typed. */
  password: string
}

export type PinAnswer =
  | { result: PinConfirmResult }
  /** The platform has judged the PIN, so it is typed anew; without a verdict it stays. */
  | { problem: string; isJudged: boolean }

const unjudged = (problem: string): PinAnswer => ({ problem, isJudged: false })

/** What the platform says about a PIN that is not right. */
export const pinProblems: Partial<Record<number, TextKey>> = {
  [-1]: 'payment.wrongPin',
  [-11]: 'payment.tooManyAttempts',
}

/** Asks the platform about a payment PIN, which leaves the phone only encrypted. */
export async function checkPin(pin: string): Promise<PinAnswer> {
  if (pin.length !== 6) return unjudged(t('payment.enterPinCode'))
  const askedAt = Date.now()
  try {
    const tradePass = await encryptPassword(pin)
    const answer = tradePass ? await judge(pin, tradePass) : unjudged(t('nt.encryptionResultEmpty'))
    // Who has read that it takes too long, or picks the phone up an hour later, must not see the payment leave by itself.
    const isLate = Date.now() - askedAt >= patience
    return isLate && 'result' in answer ? unjudged(t('payment.networkError')) : answer
  } catch (error) {
    return unjudged(t(wasLost(error) ? 'payment.networkError' : 'nt.encryptionFailed'))
  }
}

async function judge(pin: string, tradePass: string): Promise<PinAnswer> {
  const reply = await $api.checkTradePass({ tradePass })
  if (!reply) return unjudged(t('payment.networkError'))
  if (reply.code !== 200) return unjudged(refusalText(reply, t('payment.apiError')))
  const code = Number(reply.result?.resultCode)
  if (code === 1) return { result: { type: 'win', password: tradePass } }
  if (code === 0) return { result: { type: 'set', password: pin } }
  const problem = pinProblems[code]
  return { problem: problem ? t(problem) : '', isJudged: true }
}
