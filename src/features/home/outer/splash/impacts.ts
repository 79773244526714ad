/*
 * Turns the strength of a hit into a sound and a vibration, each with its own threshold and its
 * own pause. Hits that come during a pause are dropped, not queued.
 */
import { vibrateHeavy, vibrateLight, vibrateMedium } from '@/host/vibrate'
import { clamp } from './balls'
import { createThuds } from './thuds'

/**
 * Spreads the 7 units above `from` over 0 to 1: from 1.5, a strength of 5 gives 0.5 and 8.5 or
 * more gives 1.
 */
const shareOf = (strength: number, from: number) => clamp((strength - from) / 7, 0, 1)

/** Makes hits heard and felt, the harder the more, with a short pause between two. */
export function createImpacts(thuds = createThuds(), now = () => performance.now()) {
  // Minus infinity lets the very first hit through, whatever the clock says.
  let lastSoundTime = Number.NEGATIVE_INFINITY
  let lastVibrateTime = Number.NEGATIVE_INFINITY

  function triggerCollisionSound(strength: number): void {
    if (now() - lastSoundTime < 90) return
    lastSoundTime = now()
    thuds.play(0.1 + 0.35 * shareOf(strength, 1.5))
  }

  function triggerCollisionVibrate(strength: number): void {
    if (now() - lastVibrateTime < 100) return
    lastVibrateTime = now()
    const level = shareOf(strength, 2.5)
    // Counted from 2.5, the steps lie at strengths above 6.7 for heavy and above 4.25 for medium.
    if (level > 0.6) vibrateHeavy()
    else if (level > 0.25) vibrateMedium()
    else vibrateLight()
  }

  return {
    hit(strength: number): void {
      if (strength >= 1.5) triggerCollisionSound(strength)
      if (strength >= 2.5) triggerCollisionVibrate(strength)
    },
    end: thuds.end,
  }
}
