/*
 * A composition is played through event by event, to see when the typed text reaches the model in
 * each language.
 */
import { expect, it } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { setLocale } from '@/i18n'
import { mount } from '../../../scripts/mount'
import SearchField from './SearchField.vue'

// The last value is what the model holds midway: the old "b" for Chinese, the unfinished "bte" for
// English.
it.each([
  ['zh', 'what an input method has composed, not for the letters on the way', 'b'],
  ['en', 'each letter of a word that a phone composes', 'bte'],
])('in %s it searches for %s', async (language, _, onTheWay) => {
  await setLocale(language)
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
  expect(await type('bte', true)).toEqual(['bte', onTheWay])
  await type('b特', true)
  // No input event follows, so the end of the composition itself must hand on the text.
  field.dispatchEvent(new CompositionEvent('compositionend'))
  expect(text.value).toBe('b特')
})
