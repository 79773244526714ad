import { report } from './failures.ts'

interface Task {
  due: number
  run: () => void
}

const longestTimer = 2 ** 31 - 1

/** The sandbox's time. Tests can move it; whatever falls due on the way happens at once. */
export class Clock {
  private offset: number
  private standsAt: number | undefined
  private tasks = new Set<Task>()
  private timer: ReturnType<typeof setTimeout> | undefined

  constructor(start: number) {
    this.offset = start - Date.now()
  }

  now(): number {
    return this.standsAt ?? Date.now() + this.offset
  }

  /** Stands still from now on, for comparing two looks at one moment. */
  halt(): void {
    this.standsAt = this.now()
  }

  move(milliseconds: number): void {
    this.offset += milliseconds
    this.runDue()
  }

  /** Runs once after the given time; returns what cancels it. */
  after(milliseconds: number, run: () => void): () => void {
    const task = { due: this.now() + milliseconds, run }
    this.tasks.add(task)
    this.arm()
    return () => this.tasks.delete(task)
  }

  every(milliseconds: number, run: () => void): () => void {
    let cancel = () => {}
    const again = () => {
      cancel = this.after(milliseconds, again)
      run()
    }
    cancel = this.after(milliseconds, again)
    return () => cancel()
  }

  stop(): void {
    this.tasks.clear()
    clearTimeout(this.timer)
  }

  private runDue(): void {
    const due = [...this.tasks].filter(task => task.due <= this.now()).sort((a, b) => a.due - b.due)
    for (const task of due) {
      if (!this.tasks.delete(task)) continue
      try {
        task.run()
      } catch (error) {
        report('a task of the clock', error)
      }
    }
    this.arm()
  }

  private arm(): void {
    clearTimeout(this.timer)
    if (this.tasks.size === 0) return
    const next = Math.min(...[...this.tasks].map(task => task.due))
    const wait = Math.min(Math.max(0, next - this.now()), longestTimer)
    this.timer = setTimeout(() => this.runDue(), wait)
    this.timer.unref()
  }
}
