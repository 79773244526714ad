import type { Instrument } from './instruments.ts'
import { Path, tick } from './path.ts'
import { join, type Span } from './span.ts'

/** From its time on the price is the path's times a factor, or stands still. */
interface Turn {
  from: number
  factor: number
  stands?: number
}

const asIs: Turn = { from: 0, factor: 1 }

/** A price's path with what the sandbox's user has done to it. The past stays as it was. */
export class Course {
  private readonly path: Path
  private turns: Turn[] = []

  constructor(instrument: Instrument) {
    this.path = new Path(instrument)
  }

  at(time: number): number {
    const { factor, stands } = this.turnAt(time)
    return stands ?? this.path.at(time) * factor
  }

  between(from: number, to: number): Span | undefined {
    const turn = this.turnAt(to - tick)
    if (turn.from > from) {
      const after = this.stretch(turn, turn.from, to)
      return after && join(this.between(from, turn.from), after)
    }
    return this.stretch(turn, from, to)
  }

  set(price: number, time: number): void {
    const frozen = this.turnAt(time).stands !== undefined
    this.turn(time, { factor: price / this.path.at(time), stands: frozen ? price : undefined })
  }

  freeze(time: number): void {
    this.turn(time, { factor: 1, stands: this.at(time) })
  }

  /** Lets the price move on from where it stood. */
  release(time: number): void {
    this.turn(time, { factor: this.at(time) / this.path.at(time) })
  }

  private turnAt(time: number): Turn {
    return this.turns.findLast(({ from }) => from <= time) ?? asIs
  }

  private turn(time: number, turn: Omit<Turn, 'from'>): void {
    const from = Math.floor(time / tick) * tick
    this.turns = [...this.turns.filter(earlier => earlier.from < from), { ...turn, from }]
  }

  private stretch({ factor, stands }: Turn, from: number, to: number): Span | undefined {
    if (stands !== undefined) return { open: stands, high: stands, low: stands, close: stands, volume: 0 }
    const span = this.path.between(from, to)
    if (!span || factor === 1) return span
    const { open, high, low, close, volume } = span
    return { open: open * factor, high: high * factor, low: low * factor, close: close * factor, volume }
  }
}
