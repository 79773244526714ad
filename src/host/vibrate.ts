import { motor, type Strength } from './haptics'
import { phone } from './phone'

type Preset = 'success' | 'error' | 'warning' | 'notification'

const pulses: Record<Strength, [duration: number, amplitude: number]> = {
  light: [35, 70],
  medium: [1, 255],
  heavy: [80, 255],
}

interface Waveform {
  durations: number[]
  amplitudes: number[]
  /** What an iPhone plays instead: taps after so many milliseconds. */
  impacts: [delay: number, strength: Strength][]
}

const waveforms: Record<Preset, Waveform> = {
  success: {
    durations: [0, 50, 50, 80],
    amplitudes: [0, 100, 0, 180],
    impacts: [
      [0, 'light'],
      [80, 'medium'],
    ],
  },
  error: {
    durations: [0, 100, 50, 100],
    amplitudes: [0, 200, 0, 255],
    impacts: [
      [0, 'heavy'],
      [120, 'heavy'],
    ],
  },
  warning: {
    durations: [0, 40, 40, 40, 40, 40],
    amplitudes: [0, 120, 0, 120, 0, 120],
    impacts: [
      [0, 'light'],
      [100, 'light'],
      [200, 'light'],
    ],
  },
  notification: {
    durations: [0, 50, 80, 100, 80, 120],
    amplitudes: [0, 80, 0, 150, 0, 220],
    impacts: [
      [0, 'light'],
      [100, 'medium'],
      [250, 'heavy'],
    ],
  },
}

const isStrength = (value: string): value is Strength => Object.hasOwn(pulses, value)

function playImpacts(impacts: Waveform['impacts']): void {
  for (const [delay, strength] of impacts) {
    if (delay === 0) motor.impact(strength)
    else setTimeout(() => motor.impact(strength), delay)
  }
}

let isSwitchedOn = () => true

/** The settings register here whether the user wants vibrations. */
export function followVibrationSetting(read: () => boolean): void {
  isSwitchedOn = read
}

const playsOn = (platform: 'ios' | 'android') => phone.isApp && phone.platform === platform

/** Haptic feedback in three strengths, own pulses and four presets; silent when the user switched it off. */
export class VibrateManager {
  readonly presets = {
    success: () => this.#play('success'),
    error: () => this.#play('error'),
    warning: () => this.#play('warning'),
    notification: () => this.#play('notification'),
  }

  isEnabled = () => isSwitchedOn()
  light = () => this.vibrate('light')
  medium = () => this.vibrate('medium')
  heavy = () => this.vibrate('heavy')

  vibrate(strength: string = 'light'): void {
    if (!this.isEnabled()) return
    if (!isStrength(strength)) console.warn(`unknown vibration ${strength}`)
    const known = isStrength(strength) ? strength : 'light'
    if (playsOn('ios')) motor.impact(known)
    else if (playsOn('android')) motor.pulse(...pulses[known])
  }

  customAndroid(duration: number, amplitude = 150): void {
    if (!this.isEnabled()) return
    if (!(duration > 0)) console.warn(`no vibration of ${duration} ms`)
    else if (playsOn('android')) motor.pulse(duration, Math.min(255, Math.max(1, amplitude)))
    else this.medium()
  }

  /** Durations begin with a pause; an iPhone taps at the start of every pulse. */
  pattern(durations: number[], amplitudes?: number[]): void {
    if (!this.isEnabled()) return
    if (!durations?.length) return console.warn('a vibration pattern needs durations')
    if (playsOn('android')) return motor.waveform(durations, amplitudes)
    if (!playsOn('ios')) return
    const starts = durations.map((_, index) => durations.slice(0, index).reduce((sum, part) => sum + part, 0))
    playImpacts(starts.filter((_, index) => index % 2 === 1).map(start => [start, 'medium']))
  }

  cancel(): void {
    if (playsOn('android')) motor.stop()
  }

  #play(preset: Preset): void {
    if (!this.isEnabled()) return
    const { durations, amplitudes, impacts } = waveforms[preset]
    if (playsOn('android')) motor.waveform(durations, amplitudes)
    else if (playsOn('ios')) playImpacts(impacts)
  }
}

const manager = new VibrateManager()
export default manager

/** @public */
export const isVibrateEnabled = manager.isEnabled
/** @public */
export const vibrate = (strength?: string) => manager.vibrate(strength)
export const { light: vibrateLight, medium: vibrateMedium, heavy: vibrateHeavy } = manager
/** @public */
export const vibrateCustomAndroid = (duration: number, amplitude?: number) => manager.customAndroid(duration, amplitude)
/** @public */
export const vibratePattern = (durations: number[], amplitudes?: number[]) => manager.pattern(durations, amplitudes)
/** @public */
export const vibrateCancel = () => manager.cancel()
export const {
  success: vibrateSuccess,
  error: vibrateError,
  warning: vibrateWarning,
  notification: vibrateNotification,
} = manager.presets

/** While a slider is dragged. The light pulse of an Android phone is too long for that. */
export const vibrateDrag = () => (phone.platform === 'ios' ? manager.light() : manager.medium())
