/*
 * Keeps one identity record per user and moves it through two kinds of review. A basic submission
 * goes to INIT, and a clock callback later settles it as the record's next review says. For the
 * advanced levels a token is issued first; the outside provider's outcome comes back with that
 * token, which leads to the user and level it was issued for and adds an application the user can
 * then read. Both paths write the same status, and other code asks about the result through
 * hasPassed and refuseTrading. Controls let tests set outcomes or state directly.
 */
import { randomBytes } from 'node:crypto'
import {
  type Call,
  ok,
  perUser,
  perWorld,
  type Refusal,
  refuse,
  textOf,
  type User,
  type World,
} from '../frame/index.ts'

type Level = 'kyc' | 'kyb'

interface Application {
  id: string
  level: Level
  /**
   * While this is empty, getApplicantInfo leaves the review result out of its reply.
   */
  answer: '' | 'GREEN' | 'RED'
  isFinal: boolean
}

interface Identity {
  /** What the user submitted, as it came. */
  fields: Record<string, unknown>
  status: '' | 'INIT' | 'PASS' | 'NO_PASS'
  /**
   * The basic level has been passed. It is kept apart from status so that a later refusal by the
   * provider doesn't take it away.
   */
  applyForCf: boolean
  kyc: boolean
  kyb: boolean
  failMessage: string
  applications: Application[]
  /** How the next review ends; tests set it. */
  nextReview: { passes: boolean; message: string; after: number }
}

const reviewTakes = 3000
const limitedRegions = new Set(['CAN', 'USA'])

export const identityOf = perUser((): Identity => ({
  fields: {},
  status: '',
  applyForCf: false,
  kyc: false,
  kyb: false,
  failMessage: '',
  applications: [],
  nextReview: { passes: true, message: '', after: reviewTakes },
}))

/** Whose verification each token of the outside provider belongs to. */
const providerTokens = perWorld(() => new Map<string, { user: User; level: Level }>())

/** Whoever is refused the advanced verification keeps the basic one. */
export function hasPassed(user: User, level: 'primary' | Level): boolean {
  const identity = identityOf(user)
  // PASS alone isn't enough for an advanced level, because a basic submission ends in PASS too,
  // with kyc and kyb still false.
  return level === 'primary' ? identity.applyForCf : identity.status === 'PASS' && identity[level]
}

export const isInLimitedRegion = (user: User) => limitedRegions.has(user.region)

/** In some regions orders wait for the questionnaire and the risk disclosure. */
export function refuseTrading(user: User, call: Call): Refusal | null {
  const { riskAssessmentQuestionnairePassed: passed, hasRiskDisclosure: disclosed } = user.flags
  // Outside the limited regions the flags don't matter; inside them both must be set.
  if (!isInLimitedRegion(user) || (passed && disclosed)) return null
  return refuse(14300, call.say('Read the risk disclosure first', '请先阅读风险披露'))
}

/** For people who are there from the start. */
export function verify(user: User, fields: Record<string, unknown>): void {
  const application: Application = { id: `seed-${user.uid}`, level: 'kyc', answer: 'GREEN', isFinal: false }
  Object.assign(identityOf(user), { fields, status: 'PASS', applyForCf: true, kyc: true, applications: [application] })
}

/** The best option of a question counts most; risks must be understood whatever else was answered. */
function suits(answers: unknown): boolean {
  // The number of options of each question, in order. Answers carry numbers that run on through
  // all questions: 1 to 4, 5 to 8, 9 to 11, 12 to 14, 15 to 17, 18 and 19, 20 and 21, 22 to 24.
  const optionsOf = [4, 4, 3, 3, 3, 2, 2, 3]
  if (!Array.isArray(answers) || answers.length !== optionsOf.length) return false
  let first = 1
  let score = 0
  for (const [question, count] of optionsOf.entries()) {
    const place = Number(answers[question]) - first
    // Place counts from 0 within the question: answer 7 to the second question is 7 - 5 = 2. The
    // condition is written as a negation so that NaN, from an answer that is no number, fails as
    // well.
    if (!(place >= 0 && place < count)) return false
    const isYesOrNo = count === 2
    // Questions with two options add nothing to the score, but any answer except the first ends
    // the judgement at once.
    if (isYesOrNo && place !== 0) return false
    if (!isYesOrNo) score += place
    first += count
  }
  // The six scored questions give at most 3 + 3 + 2 + 2 + 2 + 2 = 14.
  return score >= 5
}

export function operations(world: World): void {
  const info = (user: User) => {
    // The applications and the steered next review stay out of the reply. State is spread last, so
    // a submitted field called status can't replace the real one.
    const { fields, applications: _, nextReview: __, ...state } = identityOf(user)
    return { ...fields, ...state }
  }

  world.operation('authInfo', ({ user }) => ok(info(user)))
  world.operation('infoPassAuthExamine', ({ user }) => ok(info(user)))

  world.operation('kycAdd', ({ user, body, text, say }) => {
    const identity = identityOf(user)
    // A refused basic submission leaves NO_PASS and applyForCf false, which passes this check and
    // allows another try.
    if (identity.status === 'INIT' || hasPassed(user, 'primary')) return refuse(400, text('nc.duplicateRequest'))
    if (!textOf(body.name) || !textOf(body.idNumber) || !textOf(body.documentFrontUrl)) {
      return refuse(400, say('Some details are missing', '资料不完整'))
    }
    Object.assign(identity, { fields: body, status: 'INIT', failMessage: '' })
    // The outcome is read now, not when the review ends, so steering the next review later doesn't
    // change one already under way.
    const { passes, message, after } = identity.nextReview
    world.clock.after(after, () => {
      if (passes) Object.assign(identity, { status: 'PASS', applyForCf: true })
      else Object.assign(identity, { status: 'NO_PASS', applyForCf: false, failMessage: message })
    })
    return ok()
  })

  world.operation('kycApplyInfoReback', ({ body, say }) => {
    if (!textOf(body.documentFrontUrl) || !textOf(body.documentBackUrl)) {
      return refuse(400, say('The photos could not be read', '无法识别照片'))
    }
    return ok({ idNumber: '11010519491231002X', name: '林晓' })
  })

  world.operation('getAccToken', ({ user, body }) => {
    const level: Level = textOf(body.levelName).includes('kyb') ? 'kyb' : 'kyc'
    const identity = identityOf(user)
    // A reset drops the applications of the requested level and keeps those of the other.
    if (Number(body.isReset) === 1) identity.applications = identity.applications.filter(one => one.level !== level)
    const token = `sandbox-${randomBytes(18).toString('base64url')}`
    providerTokens(world).set(token, { user, level })
    return ok(JSON.stringify({ token }))
  })

  world.operation('getWebHookResult', ({ user, body }) => {
    // Applications are appended as outcomes arrive, so the last of a level is its newest. Without
    // a level in the request kyc is meant, and a user with none gets an empty id.
    const own = identityOf(user).applications.filter(({ level }) => level === (textOf(body.level) || 'kyc'))
    return ok(own.at(-1)?.id ?? '')
  })

  world.operation('getApplicantInfo', ({ user, body, say }) => {
    const { applications, fields } = identityOf(user)
    const application = applications.find(({ id }) => id === textOf(body.applicationId))
    if (!application) return refuse(404, say('There is no such application', '申请不存在'))
    const { answer, isFinal, level, id } = application
    // An empty answer stays an empty string here and adds nothing to the review below; the reject
    // type appears only on a final refusal.
    const reviewResult = answer && { reviewAnswer: answer, ...(isFinal && { reviewRejectType: 'FINAL' }) }
    return ok(
      JSON.stringify({
        type: level === 'kyc' ? 'individual' : 'company',
        inspectionId: id,
        review: { ...(reviewResult && { reviewResult }) },
        info: { tin: textOf(fields.idNumber), idDocs: [{ idDocType: 'PASSPORT' }] },
      }),
    )
  })

  world.operation('submitUserAnswers', ({ user, body }) => {
    const go = suits(body.answers)
    user.flags.riskAssessmentQuestionnairePassed = go
    return ok({ go })
  })

  world.operation('confirmRiskDisclosure', ({ user, body }) => {
    // Only a literal true counts; any other value withdraws an earlier acknowledgement.
    user.flags.hasRiskDisclosure = body.acknowledge === true
    return ok()
  })

  // The page that stands in for the outside provider reports its outcome here.
  world.control('identity-review', ({ token, outcome }) => {
    const owner = providerTokens(world).get(textOf(token))
    if (!owner) throw new Error('unknown token')
    const identity = identityOf(owner.user)
    const passes = outcome === 'pass'
    identity.applications.push({
      id: world.newId(),
      level: owner.level,
      answer: passes ? 'GREEN' : 'RED',
      isFinal: outcome === 'final',
    })
    // Set whatever the outcome, so a user refused here still has the basic level.
    identity.applyForCf = true
    identity.status = passes ? 'PASS' : 'NO_PASS'
    identity[owner.level] = passes
  })

  world.control('verification', ({ user: wanted, passes = true, message = '', after = reviewTakes, ...state }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    const identity = identityOf(user)
    // The whole setting is replaced each time: whatever the call omits returns to a pass, no
    // message and the usual delay.
    identity.nextReview = { passes: passes === true, message: textOf(message), after: Number(after) }
    // Only keys present in the call are written, so steering one field leaves the rest of the
    // identity as it was.
    for (const key of ['status', 'failMessage'] as const)
      if (key in state) Object.assign(identity, { [key]: state[key] })
    for (const key of ['applyForCf', 'kyc', 'kyb'] as const) if (key in state) identity[key] = Boolean(state[key])
    return info(user)
  })
}
