import { beforeEach, expect, test } from 'vitest'
import { refuseSecondTaps } from './second-taps'

const taps: string[] = []
refuseSecondTaps()

function put(name: string): HTMLElement {
  const button = document.createElement('button')
  button.addEventListener('click', () => taps.push(name))
  document.body.replaceChildren(button)
  return button
}

function tap(button: HTMLElement, time: number, place = 100, detail = 1): void {
  const event = new MouseEvent('click', { bubbles: true, detail, clientX: place, clientY: place })
  Object.defineProperty(event, 'timeStamp', { value: time })
  button.dispatchEvent(event)
}

let now = 0
beforeEach(() => {
  taps.length = 0
  now += 10_000
})

test('a second tap at once reaches nothing that came in the place of the first', () => {
  tap(put('send'), now)
  const confirm = put('confirm')
  for (const after of [120, 280]) tap(confirm, now + after)
  expect(taps).toEqual(['send'])
  tap(confirm, now + 400)
  expect(taps).toEqual(['send', 'confirm'])
})

test('the same key can be tapped fast, and so can another place', () => {
  const key = put('7')
  for (const after of [0, 90, 180]) tap(key, now + after)
  tap(put('elsewhere'), now + 250, 300)
  tap(put('by keyboard'), now + 300, 300, 0)
  expect(taps).toEqual(['7', '7', '7', 'elsewhere', 'by keyboard'])
})
