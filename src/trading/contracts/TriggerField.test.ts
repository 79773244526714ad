/*
 * Types a loss percentage into the mounted field and checks that the price sent back through the
 * model doesn't rewrite it.
 */
import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import type { ContractPosition } from './records'
import { mount } from '../../../scripts/mount'
import TriggerField from './TriggerField.vue'

test('a typed percentage stays as it is, though no price brings exactly that', async () => {
  const position = { side: 'SELL', avgPrice: '0.023706', leverageLevel: 3, pricePrecision: 6, multiplier: 1, volume: 1 }
  const price = ref('')
  mount(() =>
    h(TriggerField, {
      modelValue: price.value,
      'onUpdate:modelValue': (next: string) => (price.value = next),
      position: position as ContractPosition,
      trigger: 'stopLoss',
      volume: '1',
    }),
  )
  const loss = document.querySelectorAll('input')[1]!
  loss.value = '20'
  loss.dispatchEvent(new Event('input'))
  for (let round = 0; round < 3; round++) await nextTick()
  // A short at threefold leverage loses 20 % at 0.023706 × (1 + 0.2 / 3) = 0.0252864. Cut to six
  // decimals, that price stands for about 19.995 %.
  expect([price.value, loss.value]).toEqual(['0.025286', '20'])
})
