/*
 * Holds the quick-start questions as a tree and works out how many a user will meet. A walk
 * through it is a list of steps, each naming a question and the chosen answer's id. `chosenAnswer`
 * looks that pair up, and `stepCount` adds the longest way still ahead to the steps already taken.
 * The count can therefore shrink when an answer takes a shorter branch.
 */
import type { TextKey } from '@/i18n'
import type { NavTarget } from '@/router/router'

/** One answer: it leads to another question, or to the page that takes the problem up. */
export interface Answer {
  /**
   * Looked up within its own question, where the first match wins, so it must be unique there.
   */
  id: string
  text: TextKey
  /**
   * A key of `questions`. The types would allow both `next` and `page`, or neither; the test
   * insists on exactly one.
   */
  next?: string
  page?: NavTarget
}

export interface Question {
  text: TextKey
  answers: Answer[]
}

/**
 * Wraps a target so that it can be spread into an answer literal, which then has a page and no
 * `next`.
 */
const to = (page: NavTarget) => ({ page })
const safe = (id: number) => to({ name: 'quickStartSafe', params: { id } })
const both = (cardId: number) => to({ name: 'quickStartCoinStockFiat', params: { cardId } })
const tax = (cardId: number) => to({ path: '/pagesA/activity/quick-start/tax-account/tax-account', query: { cardId } })

/**
 * Keys are plain strings, so a mistyped `next` still compiles. The branches must not loop back,
 * because `longestFrom` follows them without remembering where it has been.
 */
export const questions: Record<string, Question> = {
  root: {
    text: 'activity.quickStart.question1',
    answers: [
      { id: 'noAccount', text: 'activity.quickStart.q1.opt1', next: 'qNoAccount' },
      { id: 'noUsd', text: 'activity.quickStart.q1.opt2', next: 'qNoUsd' },
      { id: 'noBank', text: 'activity.quickStart.q1.opt3', ...to({ name: 'quickStartBank' }) },
      { id: 'bothMarket', text: 'activity.quickStart.q1.opt4', next: 'qBothMarket' },
      { id: 'globalAsset', text: 'activity.quickStart.q1.opt5', next: 'qGlobalAsset' },
      { id: 'browse', text: 'activity.quickStart.q1.opt6', next: 'qBrowse' },
    ],
  },
  qNoAccount: {
    text: 'activity.quickStart.qNoAccount',
    answers: [
      { id: 'noAccountId', text: 'activity.quickStart.qNoAccount.opt1', ...to({ name: 'quickStartAbroad' }) },
      { id: 'noAccountFlow', text: 'activity.quickStart.qNoAccount.opt2', ...to({ name: 'quickStartAccount' }) },
      {
        id: 'noAccountFee',
        text: 'activity.quickStart.qNoAccount.opt3',
        ...to('/pagesA/activity/quick-start/stockFee'),
      },
      { id: 'noAccountSafety', text: 'activity.quickStart.qNoAccount.opt4', next: 'qNoAccountSafety' },
    ],
  },
  qNoAccountSafety: {
    text: 'activity.quickStart.qNoAccountSafety',
    answers: [
      { id: 'safetyFreeze', text: 'activity.quickStart.qNoAccountSafety.opt1', ...safe(1) },
      { id: 'safetyCfd', text: 'activity.quickStart.qNoAccountSafety.opt2', ...safe(2) },
      { id: 'safetyPlatform', text: 'activity.quickStart.qNoAccountSafety.opt3', ...safe(3) },
      { id: 'safetyControl', text: 'activity.quickStart.qNoAccountSafety.opt4', ...safe(4) },
      { id: 'safetyAll', text: 'activity.quickStart.qNoAccountSafety.opt5', ...safe(1) },
    ],
  },
  qNoUsd: {
    text: 'activity.quickStart.qNoUsd',
    answers: [
      { id: 'usdCrypto', text: 'activity.quickStart.qNoUsd.opt1', ...to({ name: 'quickStartCrypto' }) },
      { id: 'usdRmb', text: 'activity.quickStart.qNoUsd.opt2', ...to({ name: 'quickStartRmbDeposit' }) },
      { id: 'usdTransfer', text: 'activity.quickStart.qNoUsd.opt3', ...to({ name: 'quickStartUsdDeposit' }) },
    ],
  },
  qBothMarket: {
    text: 'activity.quickStart.qBothMarket',
    answers: [
      { id: 'bothSlow', text: 'activity.quickStart.qBothMarket.opt1', ...both(1) },
      { id: 'bothRisk', text: 'activity.quickStart.qBothMarket.opt2', ...both(2) },
      { id: 'bothC2c', text: 'activity.quickStart.qBothMarket.opt3', ...both(3) },
      { id: 'bothTax', text: 'activity.quickStart.qBothMarket.opt4', ...both(4) },
    ],
  },
  qGlobalAsset: {
    text: 'activity.quickStart.qGlobalAsset',
    answers: [
      { id: 'taxPolicy', text: 'activity.quickStart.qGlobalAsset.opt1', ...tax(1) },
      { id: 'taxRecord', text: 'activity.quickStart.qGlobalAsset.opt2', ...tax(2) },
      { id: 'taxSwap', text: 'activity.quickStart.qGlobalAsset.opt3', ...tax(3) },
      { id: 'taxTools', text: 'activity.quickStart.qGlobalAsset.opt4', ...tax(4) },
      { id: 'taxHft', text: 'activity.quickStart.qGlobalAsset.opt5', ...tax(5) },
      { id: 'taxAll', text: 'activity.quickStart.qGlobalAsset.opt6', ...tax(1) },
    ],
  },
  qBrowse: {
    text: 'activity.quickStart.qBrowse',
    answers: [
      { id: 'played', text: 'activity.quickStart.qBrowse.opt1', ...to({ name: 'quickStartChoice' }) },
      { id: 'notPlayed', text: 'activity.quickStart.qBrowse.opt2', ...to({ name: 'quickStartGift' }) },
    ],
  },
}

export interface Step {
  question: string
  /** The id of the chosen answer; empty until there is one. */
  answer: string
}

/**
 * Gives undefined both for a step without a matching answer and for a question that is not in the
 * tree.
 */
export const chosenAnswer = ({ question, answer }: Step): Answer | undefined =>
  questions[question]?.answers.find(({ id }) => id === answer)

/** The longest way from a question on, itself counted. */
function longestFrom(question: string): number {
  // An unknown question has no answers and so counts as one, through the 1 given to `Math.max`.
  const answers = questions[question]?.answers ?? []
  // From root, "noAccount" leads to qNoAccount, whose "noAccountSafety" leads to one more
  // question: 1 + 1 + 1 = 3. An answer that opens a page ends the way and adds nothing.
  return Math.max(1, ...answers.map(({ next }) => (next ? 1 + longestFrom(next) : 1)))
}

/** How many questions there will be, as far as the answers tell. */
export function stepCount(steps: Step[]): number {
  // Earlier steps count by their number alone and their answers are not read, so steps left over
  // from an abandoned branch would still be counted.
  const last = steps.at(-1)
  if (!last) return 0
  const answer = chosenAnswer(last)
  // The open question is already in `steps` and `longestFrom` counts it again, hence the minus
  // one. With root answered and qNoAccount open: 2 - 1 + 2 = 3.
  if (!answer) return steps.length - 1 + longestFrom(last.question)
  // With "noUsd" chosen at root: 1 + 1 = 2. With "noBank", which opens a page: 1 + 0 = 1.
  return steps.length + (answer.next ? longestFrom(answer.next) : 0)
}
