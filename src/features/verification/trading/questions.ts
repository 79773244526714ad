/** The platform scores the answers by these ids; the texts of a question list its options in the same order. */
export const questions = [
  { key: 'q1', options: [1, 2, 3, 4] },
  { key: 'q2', options: [5, 6, 7, 8] },
  { key: 'q3', options: [9, 10, 11] },
  { key: 'q4', options: [12, 13, 14] },
  { key: 'q5', options: [15, 16, 17] },
  { key: 'q6', options: [18, 19] },
  { key: 'q7', options: [20, 21] },
  { key: 'q8', options: [22, 23, 24] },
] as const

/** The chosen option's id by the question's key. */
export type Answers = Partial<Record<string, number>>

/** The ids in the order of the questions, or nothing while one is open. */
export function completeAnswers(answers: Answers): number[] | undefined {
  const ids = questions.flatMap(({ key }) => answers[key] ?? [])
  return ids.length === questions.length ? ids : undefined
}
