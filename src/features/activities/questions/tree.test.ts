/*
 * Checks the question count for several answer paths, and that the tree has no dead ends.
 */
import { expect, test } from 'vitest'
import { questions, stepCount } from './tree'

const start = (answer: string) => [{ question: 'root', answer }]

test.each([
  ['nothing chosen', start(''), 3],
  ['two questions', start('noUsd'), 2],
  ['one question', start('noBank'), 1],
  ['the longest way', start('noAccount'), 3],
  ['a turn on the way', [...start('noAccount'), { question: 'qNoAccount', answer: 'noAccountFlow' }], 2],
])('%s', (_, steps, count) => expect(stepCount(steps)).toBe(count))

test('every answer leads somewhere', () => {
  for (const { answers } of Object.values(questions)) {
    // Exclusive or: a `next` naming no known question fails unless a page stands in, and so does
    // having both.
    for (const { next, page } of answers) expect(Boolean(next && questions[next]) !== Boolean(page)).toBe(true)
  }
})
