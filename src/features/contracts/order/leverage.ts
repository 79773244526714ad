import { reactive, readonly, watch } from 'vue'
import { storage } from '@/host/storage'
import { useContract } from '@/market/contracts/contract'
import type { Side } from '@/market/contracts/records'
import { sessionEnd } from '@/store/session-life'

export interface Leverage {
  long: number
  short: number
}

export const mostLeverage = 100

const keyOf = (symbol: string) => `leverage:${symbol}`
const initially: Leverage = { long: 10, short: 10 }
const chosen = reactive({ ...initially })

/** How many times its margin an order is worth, for each side of the contract on screen. */
export const leverage = readonly(chosen)

export const leverageOf = (side: Side) => (side === 'BUY' ? leverage.long : leverage.short)

const isAllowed = (times: number) => Number.isInteger(times) && times >= 1 && times <= mostLeverage

/** A contract whose leverage was never chosen takes over the one on screen. */
function load(symbol: string): void {
  const stored = storage.get<Partial<Leverage>>(keyOf(symbol))
  const [long, short] = [Number(stored?.long), Number(stored?.short)]
  if (isAllowed(long)) chosen.long = long
  if (isAllowed(short)) chosen.short = short
}

/** Sets one side or both, and keeps them for the contract on screen. */
export function setLeverage(change: Partial<Leverage>): void {
  Object.assign(chosen, change)
  storage.set(keyOf(useContract().symbol), { ...chosen })
}

/** For setup: keeps the leverage that of the contract on screen. */
export function followLeverage(): void {
  const contract = useContract()
  watch(() => contract.symbol, load, { immediate: true, flush: 'sync' })
}

sessionEnd.add(() => {
  Object.assign(chosen, initially)
  load(useContract().symbol)
})
