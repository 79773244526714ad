/** The platform scores the answers by these ids; the texts of a question list its options in the same order. */
export const questions = [
  { key: 'q1', title: 'riskQuestions.q1.title', answers: 'riskQuestions.q1.options', options: [1, 2, 3, 4] },
  { key: 'q2', title: 'riskQuestions.q2.title', answers: 'riskQuestions.q2.options', options: [5, 6, 7, 8] },
  { key: 'q3', title: 'riskQuestions.q3.title', answers: 'riskQuestions.q3.options', options: [9, 10, 11] },
  { key: 'q4', title: 'riskQuestions.q4.title', answers: 'riskQuestions.q4.options', options: [12, 13, 14] },
  { key: 'q5', title: 'riskQuestions.q5.title', answers: 'riskQuestions.q5.options', options: [15, 16, 17] },
  { key: 'q6', title: 'riskQuestions.q6.title', answers: 'riskQuestions.q6.options', options: [18, 19] },
  { key: 'q7', title: 'riskQuestions.q7.title', answers: 'riskQuestions.q7.options', options: [20, 21] },
  { key: 'q8', title: 'riskQuestions.q8.title', answers: 'riskQuestions.q8.options', options: [22, 23, 24] },
] as const

/** The chosen option's id by the question's key. */
export type Answers = Partial<Record<string, number>>

/** The ids in the order of the questions, or nothing while one is open. */
export function completeAnswers(answers: Answers): number[] | undefined {
  const ids = questions.flatMap(({ key }) => answers[key] ?? [])
  return ids.length === questions.length ? ids : undefined
}
