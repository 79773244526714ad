/*
 * Gives textFaults snippets of code and compares the faults it lists, with lookalikes of keys that
 * it must let pass.
 */
import { expect, test } from 'vitest'
import { textFaults } from './text-uses.ts'

/**
 * The dotted keys make ct and order the namespaces, so example.com passes for want of one, and
 * order.html by its file ending.
 */
const keys = new Set(['ct.done', 'order.open', 'order.close.title', '护照'])

test.each([
  ['$t(isOpen ? "x" : \'ct.done\')', []],
  ["t('ct.dnoe')", ['no text for ct.dnoe']],
  ["const label = { 7: 'ct.gone' }", ['no text for ct.gone']],
  ["import('./order.ts'); open('order.html', 'order', 'example.com')", []],
  ["type Direction = 'open' | 'close'; const names = { open: 'order.open' }", []],
  ['t(`order.${tab}`)', ['t(`order.${tab}`...: write the keys out']],
  ['open(`order.${tab}`)', []],
])('%s: %j', (code, faults) => {
  expect(textFaults(code, keys)).toEqual(faults)
})
