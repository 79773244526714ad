import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '../../../scripts/mount'
import AmountEntry from './AmountEntry.vue'

/** What the form holds after these keys of the pad; "<" deletes. */
async function type(keys: string, decimals = 2): Promise<string> {
  const amount = ref('')
  const entry = ref<{ press: (key: string) => void }>()
  mount(() =>
    h(AmountEntry, {
      ref: entry,
      name: 'Amount',
      unit: 'USD',
      decimals,
      modelValue: amount.value,
      'onUpdate:modelValue': (text: string) => (amount.value = text),
    }),
  )
  for (const key of keys) {
    entry.value?.press(key === '<' ? '' : key)
    await nextTick()
    await nextTick()
  }
  return amount.value
}

test.each([
  ['005', '5'],
  ['.5', '0.5'],
  ['12..34', '12.34'],
  ['1.239', '1.23'],
  ['1.2<<', '1'],
  ['7<<', ''],
  ['1234567.8', '1234567.8'],
])('the keys %s make the amount %j', async (keys, amount) => expect(await type(keys)).toBe(amount))
