/*
 * The field is mounted inside a real page of the page stack, because the back key has to be shared
 * between the open list and the page. Every test starts with the list open.
 */
import { beforeEach, expect, it } from 'vitest'
import { h, nextTick, provide, ref } from 'vue'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { mount } from '../../../scripts/mount'
import SelectField from './SelectField.vue'

const value = ref<unknown>(1)
/**
 * Searched in the whole document, so it doesn't matter where the list is rendered.
 */
const rows = () => [...document.querySelectorAll<HTMLElement>('[role=option]')]
/**
 * Keys go to whatever has the focus, as in a browser, and bubble up from there.
 */
const press = (key: string) =>
  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }))
let opener: HTMLElement

beforeEach(async () => {
  value.value = 1
  pages.define([{ path: 'home' }, { path: 'form' }], 'home')
  // Home lies beneath the form, so that a back has somewhere to lead.
  pages.relaunch('home')
  pages.open('form')
  const options = [
    { label: 'One', value: '1' },
    { label: 'Two', value: 2 },
  ]
  const Form = () =>
    h(SelectField<(typeof options)[number]>, {
      options,
      placeholder: 'Choose',
      modelValue: value.value,
      'onUpdate:modelValue': (chosen: unknown) => (value.value = chosen),
    })
  // Vue allows provide only during setup, hence a component around the form.
  const OnPage = { setup: () => (provide(pageKey, pages.top()!), () => h(Form)) }
  opener = mount(() => h(OnPage)).host.querySelector('button')!
  opener.click()
  await nextTick()
})

it('chooses by the keyboard, and takes a figure for another value than its text', async () => {
  // The number 1 isn't the option's text "1", so nothing counts as chosen and the focus starts on
  // the first row. One arrow down then reaches "Two".
  expect(opener.textContent).toContain('Choose')
  press('ArrowDown')
  press('Enter')
  await nextTick()
  expect([value.value, opener.textContent, rows().length, document.activeElement === opener]).toEqual([
    2,
    'Two',
    0,
    true,
  ])
})

it('closes its list by the back key, which leaves the page only then', async () => {
  pages.back(1, 'key')
  await nextTick()
  expect([rows().length, pages.top()?.path]).toEqual([0, 'form'])
  pages.back(1, 'key')
  expect(pages.top()?.path).toBe('home')
})
