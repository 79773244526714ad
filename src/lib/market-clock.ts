/*
 * Tells whether a market is trading and how long that lasts. A function for each market picks the
 * next bell, and the kind of that bell alone decides the status: ahead of an opening the market
 * waits, ahead of a closing it trades. Weekends and unknown markets never reach the bells and get
 * an empty countdown.
 */
import { pad } from './times'

/** The state of a market by the device's own clock, without time zones, holidays and half days. */
export interface MarketTimeStatus {
  status: 'closed' | 'beforeOpen' | 'opened'
  countdown: string
  text?: string
  hours?: number
  minutes?: number
  seconds?: number
}

interface Bell {
  time: Date
  opens: boolean
}

export function getMarketTimeStatus(market: string, now = new Date()): MarketTimeStatus {
  const isWeekend = now.getDay() === 0 || now.getDay() === 6
  if (isWeekend) return { status: 'closed', countdown: '', text: '已休市' }
  if (market === 'US') return countDown(nextBellInNewYork(now), now)
  if (market === 'HK') return countDown(nextBellInHongKong(now), now)
  return { status: 'closed', countdown: '', text: '未知市场' }
}

/** Open from 21:30 until 04:00 of the next day. */
function nextBellInNewYork(now: Date): Bell {
  if (now.getHours() < 4) return { time: timeOn(now, 0, 4), opens: false }
  const opening = timeOn(now, 0, 21, 30)
  return now < opening ? { time: opening, opens: true } : { time: timeOn(now, 1, 4), opens: false }
}

/** Open from 09:30 until 16:00, with a break from 12:00 to 13:00. */
function nextBellInHongKong(now: Date): Bell {
  const bells = [
    { time: timeOn(now, 0, 9, 30), opens: true },
    { time: timeOn(now, 0, 12), opens: false },
    { time: timeOn(now, 0, 13), opens: true },
    { time: timeOn(now, 0, 16), opens: false },
  ]
  // A bell striking right now counts as past: at 12:00:00 the next one is 13:00, so the break has
  // begun.
  return bells.find(bell => now < bell.time) ?? { time: timeOn(now, 1, 9, 30), opens: true }
}

/**
 * The Date constructor carries days over, so one day after January 31 is February 1.
 */
const timeOn = (now: Date, daysLater: number, hours: number, minutes = 0): Date =>
  new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysLater, hours, minutes)

function countDown({ time, opens }: Bell, now: Date): MarketTimeStatus {
  // Part seconds are dropped: 5025.9 seconds left become 5025, shown as 01:23:45.
  const left = Math.floor((time.getTime() - now.getTime()) / 1000)
  const [hours, minutes, seconds] = [Math.floor(left / 3600), Math.floor((left % 3600) / 60), left % 60]
  return {
    status: opens ? 'beforeOpen' : 'opened',
    countdown: `${opens ? '距开盘' : '距收盘'} ${[hours, minutes, seconds].map(pad).join(':')}`,
    hours,
    minutes,
    seconds,
  }
}
