import { numberOf, textOf } from './index.ts'

/** What shall go wrong with the next calls of an operation. */
export interface Fault {
  /** The operation's path or its last part; empty for every operation. */
  path: string
  count: number
  /** Answers this much later; the operation itself acts at once. */
  delay: number
  /** `never`: acts and stays silent. `drop`: acts and cuts the connection. */
  answer: 'normal' | 'never' | 'drop'
  /** Whether the operation is carried out at all. */
  act: boolean
  status?: number
  code?: number
  msg?: string
}

export function readFault(order: Record<string, unknown>): Fault {
  const answer = order.answer === 'never' || order.answer === 'drop' ? order.answer : 'normal'
  const status = order.status === undefined ? undefined : numberOf(order.status)
  const code = order.code === undefined ? undefined : numberOf(order.code)
  return {
    path: textOf(order.path),
    count: numberOf(order.count, 1),
    delay: numberOf(order.delay),
    answer,
    act: typeof order.act === 'boolean' ? order.act : status === undefined && code === undefined,
    status,
    code,
    msg: textOf(order.msg),
  }
}

export class Faults {
  private list: Fault[] = []

  add(fault: Fault): void {
    this.list.push(fault)
  }

  clear(): void {
    this.list = []
  }

  /** The fault that meets this call, counted down. */
  take(path: string): Fault | undefined {
    const fault = this.list.find(({ path: wanted }) => !wanted || path === wanted || path.endsWith(`/${wanted}`))
    if (fault && --fault.count <= 0) this.list.splice(this.list.indexOf(fault), 1)
    return fault
  }
}
