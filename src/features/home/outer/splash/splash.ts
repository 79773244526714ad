/*
 * Runs the splash through two stages: a film with music, then a heap of coins that is stepped
 * about every 16 ms. Showing the page starts or resumes the current stage, and hiding it stops
 * timers, motion, music and sound. The stage survives hiding, so a film that was cut short starts
 * over, while the heap goes on from where its coins lay. Every delay goes through `after`, which
 * is what lets a hide cancel them all.
 */
import { ref, shallowRef, triggerRef } from 'vue'
import { followMotion } from '@/host/motion'
import { onPageHide, onPageShow } from '@/host/page'
import { isCalm } from '@/ui/calm'
import { type Ball, type Field, initBalls } from './balls'
import { createImpacts } from './impacts'
import { createMusic } from './music'
import { createRoll } from './roll'

const frameLength = 16
const videoLength = 5000

/**
 * A film, then a heap of coins that rolls with the phone. All of it rests while the page is hidden; who asked for less
 * motion sees the heap lie still.
 */
export function useSplash(measure: () => Field) {
  const stage = ref<'video' | 'motion'>('video')
  const isUiVisible = ref(false)
  // Shallow, since the coins are changed in place many times a second; `triggerRef` announces each
  // step instead.
  const balls = shallowRef<Ball[]>([])

  const music = createMusic('static/startup/startup.mp3')
  const impacts = createImpacts()
  const timers = new Set<ReturnType<typeof setTimeout>>()
  let stopAccelerometer: (() => void) | undefined

  function after(milliseconds: number, action: () => void): void {
    const timer = setTimeout(() => {
      timers.delete(timer)
      action()
    }, milliseconds)
    timers.add(timer)
  }

  function clearTimers(): void {
    timers.forEach(clearTimeout)
    timers.clear()
  }

  function startVideoStage(): void {
    isUiVisible.value = false
    if (isCalm()) return finishVideoStage()
    music.playBgmOnce()
    after(videoLength, finishVideoStage)
  }

  function finishVideoStage(): void {
    // The film's timer and the caller can both end the film; the second call must not lay the heap
    // out again.
    if (stage.value !== 'video') return
    // Drops the film's own timer when the film was ended early.
    clearTimers()
    stage.value = 'motion'
    balls.value = initBalls(measure())
    after(100, () => (isUiVisible.value = true))
    after(1150, startRolling)
  }

  function startRolling(): void {
    if (isCalm()) return
    // The roll works on the same objects that `balls` holds.
    const updateRoll = createRoll(balls.value, measure(), impacts.hit)
    let reading = { x: 0, y: 0 }
    let lastFrameTs = 0

    function frame(): void {
      const now = performance.now()
      // The first frame counts as one. Later ones follow the clock but are capped at 32 ms, or 2
      // frames, so a stall doesn't make the coins leap.
      const frames = lastFrameTs ? Math.min(32, now - lastFrameTs) / frameLength : 1
      lastFrameTs = now
      updateRoll(reading, frames)
      triggerRef(balls)
      after(frameLength, frame)
    }
    frame()
    // Until readings arrive, the heap is stepped with a level reading of zero.
    after(180, () => (stopAccelerometer = followMotion(now => (reading = now))))
  }

  function cleanup(): void {
    clearTimers()
    stopAccelerometer?.()
    stopAccelerometer = undefined
    music.stopBgm()
    impacts.end()
  }

  onPageShow(() => {
    if (stage.value === 'video') return startVideoStage()
    // Hiding may have cancelled the timer that reveals the controls, so they are shown at once
    // here.
    isUiVisible.value = true
    startRolling()
  })
  onPageHide(cleanup)

  return { stage, isUiVisible, balls, finishVideoStage }
}
