import { $api, type Gives, type RequestOptions } from '@/api'
import type { TextKey } from '@/i18n'
import { inTime } from '@/kit/patience'
import { refusalText } from '@/kit/refusal'
import { forThisLogin } from '@/store/session'

/** Positions of one contract and side are one position, or each stays by itself. */
export type PositionMode = 'MERGE' | 'SPLIT'

export const modeIn = (user: Gives<'getUserInfos'> | undefined): PositionMode | undefined =>
  user && (user.isMerge ? 'MERGE' : 'SPLIT')

async function readMode(options: RequestOptions): Promise<PositionMode | undefined> {
  const reply = await $api.getUserInfos({}, options)
  return reply?.code === 200 ? modeIn(reply.result) : undefined
}

export interface Switching {
  /** What the mode is now, where that is known. */
  mode?: PositionMode
  /** What the user reads: a key, or the platform's own words. */
  text: TextKey
  reason?: string
  isDone?: boolean
}

/**
 * Closes all positions and changes the mode. The platform only flips the mode, whichever it is, so nothing is closed
 * and nothing is sent unless it has just said that the mode is the other one. Whoever signs in meanwhile keeps both.
 */
export async function switchMode(wanted: PositionMode): Promise<Switching> {
  const options = inTime()
  const mode = await forThisLogin(readMode(options))
  if (!mode) return { text: 'positionMode.unread' }
  if (mode === wanted) return { mode, text: 'positionMode.same' }

  const closing = await forThisLogin($api.closePositionAll({}, options))
  if (!closing) return { mode, text: 'positionMode.closingUnknown' }
  if (closing.code !== 200) return { mode, text: 'ct.ctNew.closeFailed', reason: refusalText(closing) }

  const reply = await $api.changeMergeStatus({}, options)
  if (reply && reply.code !== 200) return { mode, text: 'positionMode.notSwitched', reason: refusalText(reply) }
  // Without an answer only the platform's record can tell.
  const after = reply ? wanted : await readMode(options)
  if (after === wanted) return { mode: wanted, text: 'ct.ctNew.switchSuccess', isDone: true }
  return { mode: after, text: after ? 'positionMode.notSwitched' : 'positionMode.unknown' }
}
