import { requestTimeout } from '@/host/http'
import { sessionEnd } from '@/store/session-life'
import { drafts } from '../fields/draft'

const name = 'sentFee'

/**
 * The fee that was sent and has no answer. For as long as a request may last nobody can say that nothing was paid: also not
 * to somebody who has left the page, or started the app anew.
 */
export const sentFee = {
  keep: (): void => drafts.save(name, { time: Date.now() }),
  forget: (): void => drafts.remove(name),
  isOnItsWay(): boolean {
    const { time = -Infinity } = drafts.read<{ time: number }>(name) ?? {}
    return Math.abs(Date.now() - time) < requestTimeout
  },
}

sessionEnd.add(sentFee.forget)
