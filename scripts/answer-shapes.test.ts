// @vitest-environment node
import ts from 'typescript'
import { expect, test } from 'vitest'
import { lostTags } from './answer-shapes.ts'

// Each row gives a label, the body of an interface and how many tags `lostTags` should report for
// it.
test.each([
  ['on a line of its own', '{\n  url: string\n  /** @needed */\n  order: string\n}', 0],
  ['at the end of a comment', '{\n  /**\n   * Its number.\n   * @also orderId, id\n   */\n  order: string\n}', 0],
  ['behind another field', '{ url: string; /** @needed */ order: string }', 1],
  ['behind a brace', '{ /** @also id */ order: string }', 1],
  ['before no field', '{\n  order: string\n  /** @also id */\n}', 1],
])('a tag %s is heard or reported', (_, type, lost) => {
  // Plain parsing is enough, as `lostTags` needs no type checker; the final `true` sets the parent
  // links.
  const file = ts.createSourceFile('records.ts', `interface Order ${type}`, ts.ScriptTarget.Latest, true)
  expect(lostTags(file)).toHaveLength(lost)
})
