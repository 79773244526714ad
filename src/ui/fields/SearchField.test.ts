import { expect, it } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '../../../scripts/mount'
import SearchField from './SearchField.vue'

it('searches for what an input method has composed, not for the letters on the way', async () => {
  const text = ref('')
  const { host } = mount(() =>
    h(SearchField, { modelValue: text.value, 'onUpdate:modelValue': (entry: string) => (text.value = entry) }),
  )
  const field = host.querySelector('input')!
  async function type(entry: string, isComposing = false) {
    field.value = entry
    field.dispatchEvent(new InputEvent('input', { isComposing }))
    await nextTick()
    return [field.value, text.value]
  }
  expect(await type('b')).toEqual(['b', 'b'])
  field.dispatchEvent(new CompositionEvent('compositionstart'))
  expect(await type('bte', true)).toEqual(['bte', 'b'])
  expect(await type('b特', true)).toEqual(['b特', 'b'])
  field.dispatchEvent(new CompositionEvent('compositionend'))
  expect(text.value).toBe('b特')
})
