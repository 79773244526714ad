import type { ImpactStyle } from '@capacitor/haptics'
import { phone } from './phone'
import { note } from './stand-in'

export type Strength = 'light' | 'medium' | 'heavy'

const impactStyles = { light: 'LIGHT', medium: 'MEDIUM', heavy: 'HEAVY' } as Record<Strength, ImpactStyle>

const plugin = () => import('@capacitor/haptics')

function logged(service: string, details: unknown, onPhone: () => Promise<unknown>): void {
  if (phone.isReal) onPhone().catch((error: unknown) => console.warn('vibration failed', error))
  else note(service, details)
}

/** The bare motor; screens use the vibration manager, which heeds the user's setting. */
export const motor = {
  /** The iPhone's short tap. */
  impact(strength: Strength): void {
    logged('impact', strength, async () => (await plugin()).Haptics.impact({ style: impactStyles[strength] }))
  },
  /** One pulse of an Android phone. Its plug-in knows no amplitude: there the phone's own one counts. */
  pulse(duration: number, amplitude: number): void {
    logged('pulse', { duration, amplitude }, async () => (await plugin()).Haptics.vibrate({ duration }))
  },
  /** Pauses and pulses of an Android phone in turn, a pause first. */
  waveform(durations: number[], amplitudes?: number[]): void {
    const [pause = 0, ...rest] = durations
    logged('waveform', { durations, amplitudes }, async () => {
      await new Promise(resolve => setTimeout(resolve, pause))
      navigator.vibrate(rest)
    })
  },
  stop(): void {
    logged('stopVibration', undefined, async () => navigator.vibrate(0))
  },
}
