import { expect, it } from 'vitest'
import { h, nextTick, ref } from 'vue'
import type { Figure } from '@/lib/decimal'
import { mount } from '../../../scripts/mount'
import AmountField from './AmountField.vue'

/** What the button for all of it enters; nothing when it can't be pressed. */
async function pressMax(given: { balance?: Figure; max?: Figure; decimals?: number }): Promise<string | undefined> {
  const amount = ref('')
  const { host } = mount(() =>
    h(AmountField, {
      ...given,
      modelValue: amount.value,
      'onUpdate:modelValue': (text: string) => (amount.value = text),
    }),
  )
  const button = host.querySelector('button')!
  if (button.disabled) return undefined
  button.click()
  await nextTick()
  expect(host.querySelector('input')!.value).toBe(amount.value)
  return amount.value
}

it.each<[string, Parameters<typeof pressMax>[0], string | undefined]>([
  ['the balance, cut and not rounded', { balance: '0.29999999', decimals: 4 }, '0.2999'],
  ['what fees leave of it', { balance: '100', max: '98.505' }, '98.5'],
  ['a tiny balance', { balance: 1e-8, decimals: 8 }, '0.00000001'],
  ['nothing of an unknown balance', {}, undefined],
  ['nothing while the fee is unknown', { balance: '100', max: undefined }, undefined],
  ['nothing when the fee is more than the balance', { balance: '1', max: '-0.5' }, undefined],
])('enters %s', async (_, given, amount) => {
  expect(await pressMax(given)).toBe(amount)
})
