/*
 * A text field and a send button share one small form, which shows what the field hands on, what
 * it displays and whether it lets the form be sent.
 */
import { expect, it } from 'vitest'
import { h, nextTick, reactive } from 'vue'
import { mount } from '../../../scripts/mount'
import ActionButton from '../buttons/ActionButton.vue'
import TextField from './TextField.vue'

function show(props: object) {
  const form = reactive({ text: '', sent: 0 })
  const { host } = mount(() =>
    h('div', [
      h(TextField, { ...props, modelValue: form.text, 'onUpdate:modelValue': (text: string) => (form.text = text) }),
      h(ActionButton, { debounce: 0, onClick: () => form.sent++ }, () => 'Send'),
    ]),
  )
  const [field, button] = [host.querySelector('input')!, host.querySelector('button:last-of-type') as HTMLButtonElement]
  async function type(text: string): Promise<void> {
    field.value = text
    field.dispatchEvent(new InputEvent('input'))
    await nextTick()
  }
  return { form, host, field, button, type }
}

it('hands on what was meant, and leaves on screen what is typed until the field is left', async () => {
  // A space goes in after four characters only if another follows, so a full last group gets none
  // behind it.
  const { form, field, type } = show({ kind: 'digits', write: (text: string) => text.replace(/(.{4})(?=.)/g, '$1 ') })
  await type('4111-1111 2')
  expect([form.text, field.value]).toEqual(['411111112', '4111-1111 2'])
  field.dispatchEvent(new FocusEvent('blur'))
  await nextTick()
  expect([form.text, field.value]).toEqual(['411111112', '4111 1111 2'])
  // A value set by the form replaces the text on screen.
  form.text = '5'
  await nextTick()
  expect(field.value).toBe('5')
})

it('keeps a text that is too long, and lets nobody send it', async () => {
  const { form, host, button, type } = show({ maxlength: 5 })
  // The spaces around don't count: five characters remain and the first click sends. Seven are
  // kept whole, but the second click sends nothing, so the count stays at 1.
  await type('  12345  ')
  button.click()
  await type('1234567')
  button.click()
  expect([form.text, form.sent, host.querySelector('[role=alert]')?.textContent]).toEqual(['1234567', 1, 'ui.tooLong'])
})
