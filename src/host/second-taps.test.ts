/*
 * Sends clicks with a chosen place and time through the one listener that `refuseSecondTaps` adds
 * for the whole file. It remembers the last accepted tap across tests, so `now` jumps ten seconds
 * before each.
 */
import { beforeEach, expect, test } from 'vitest'
import { refuseSecondTaps } from './second-taps'

const taps: string[] = []
refuseSecondTaps()

function createButton(name: string): HTMLElement {
  const button = document.createElement('button')
  button.addEventListener('click', () => taps.push(name))
  return button
}

/** What lies on the screen, one below the other, 50 px high each. */
function show(...buttons: HTMLElement[]): void {
  document.body.replaceChildren(...buttons)
  document.elementFromPoint = (_, y) => buttons[Math.floor(y / 50)] ?? null
}

function tap(y: number, time: number, detail = 1, target = document.elementFromPoint(100, y)): void {
  const event = new MouseEvent('click', { bubbles: true, detail, clientX: 100, clientY: y })
  Object.defineProperty(event, 'timeStamp', { value: time })
  target?.dispatchEvent(event)
}

let now = 0
beforeEach(() => {
  taps.length = 0
  now += 10_000
})

test('a second tap at once reaches nothing that came in the place of the first', () => {
  show(createButton('send'))
  tap(25, now)
  show(createButton('confirm'))
  // Both fall within 300 ms and find another button where the first tap hit. Refused taps aren't
  // remembered, so 400 still counts from `now`; the one at 290 passes for its count of 0.
  for (const after of [120, 280]) tap(25, now + after)
  tap(25, now + 290, 0)
  tap(25, now + 400)
  expect(taps).toEqual(['send', 'confirm', 'confirm'])
})

test('keys can be tapped fast, the same one and its neighbour', () => {
  show(createButton('5'), createButton('8'))
  for (const [y, after] of [
    [40, 0],
    [40, 90],
    [60, 180],
  ] as const)
    tap(y, now + after)
  expect(taps).toEqual(['5', '5', '8'])
})

test('a label that passes its taps on to a field can be tapped fast', () => {
  show(createButton('label'))
  tap(25, now)
  // Under 30 ms this belongs to the same tap and isn't remembered. Otherwise the tap at 200 would
  // find the label in the field's place and be refused.
  tap(25, now + 1, 1, document.body.appendChild(createButton('field')))
  tap(25, now + 200)
  expect(taps).toEqual(['label', 'field', 'label'])
})
