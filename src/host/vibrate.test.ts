import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { phone } from './phone'
import { phoneStandIn } from './stand-in'
import manager, { followVibrationSetting } from './vibrate'

let isOn = true
const played = () => phoneStandIn.calls.splice(0).map(({ service, details }) => [service, details])

beforeEach(() => {
  vi.useFakeTimers()
  followVibrationSetting(() => isOn)
  phone.isApp = true
  phone.platform = 'android'
})
afterEach(() => {
  vi.useRealTimers()
  isOn = true
})

test('an Android phone plays each strength, own pulses and waveforms', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  manager.vibrate('strong')
  manager.medium()
  manager.customAndroid(20, 300)
  manager.customAndroid(0)
  manager.pattern([])
  manager.presets.success()
  expect(played()).toEqual([
    ['pulse', { duration: 35, amplitude: 70 }],
    ['pulse', { duration: 1, amplitude: 255 }],
    ['pulse', { duration: 20, amplitude: 255 }],
    ['waveform', { durations: [0, 50, 50, 80], amplitudes: [0, 100, 0, 180] }],
  ])
})

test('an iPhone taps at the start of each pulse', () => {
  phone.platform = 'ios'
  manager.pattern([0, 40, 40, 40, 40, 40])
  const taps: number[] = []
  for (let time = 0; time <= 200; time += 20) {
    if (played().length > 0) taps.push(time)
    vi.advanceTimersByTime(20)
  }
  expect(taps).toEqual([0, 80, 160])
})

test('nothing plays when the user switched vibrations off, and a running one can still be stopped', () => {
  isOn = false
  manager.light()
  manager.customAndroid(20)
  manager.pattern([0, 20])
  manager.presets.error()
  manager.cancel()
  expect(played()).toEqual([['stopVibration', undefined]])
})
