import { phone } from './phone'
import { hear } from './stand-in'

/** How the phone is held, on a scale on which gravity is 1: upright it reads y 1. */
export interface MotionReading {
  x: number
  y: number
}

const gravity = 9.81

type Asked = { requestPermission?: () => Promise<unknown> }

/** An iPhone lets a page read this only once the user has touched it. */
const ask = () => void (DeviceMotionEvent as Asked).requestPermission?.().catch(() => {})

export function followMotion(listener: (reading: MotionReading) => void): () => void {
  /** iPhones count the pull downwards, others the push upwards. */
  const sign = phone.isReal && phone.platform === 'ios' ? -1 : 1
  const read = ({ accelerationIncludingGravity: pull }: DeviceMotionEvent) =>
    listener({ x: (sign * (pull?.x ?? 0)) / gravity, y: (sign * (pull?.y ?? 0)) / gravity })
  addEventListener('devicemotion', read)
  addEventListener('touchend', ask, { once: true })
  hear('motion', listener)
  return () => {
    removeEventListener('devicemotion', read)
    removeEventListener('touchend', ask)
    hear('motion', () => undefined)
  }
}
