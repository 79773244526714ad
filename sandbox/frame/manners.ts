import { requestPath } from '../../src/api/paths.ts'
import type { Field, Shape, Shapes } from '../../src/api/shapes.ts'
import type { Frames } from '../../src/api/operations.ts'
import { answerShapes } from '../../scripts/answer-shapes.ts'
import { perWorld } from './index.ts'

/**
 * Platforms that keep to the same promises answer in different manners: in `texts` and `numbers` each value travels in
 * another type, moments are counted in the other unit, and what is absent is told as nothing or not at all. `least` sends
 * only what is promised.
 */
export const manners = ['usual', 'texts', 'numbers', 'least'] as const
export type Manner = (typeof manners)[number]

/** By the fields of a frame, the names under which the app declares what they carry. */
export type FrameParts = Record<string, keyof Frames>

let shapes: Shapes | undefined
const operationAt = new Map<string, string>(Object.entries(requestPath).map(([name, path]) => [path, name]))

const isShortNumber = (text: string) => text.length < 15 && String(Number(text)) === text

/** A moment in the unit in which the app doesn't count it. */
const otherUnit = (time: number) => (time > 1e11 ? Math.floor(time / 1000) : time * 1000)

const isFlag = (shape: Shape): boolean =>
  typeof shape === 'object' && 'orNull' in shape ? isFlag(shape.orNull) : shape === 'flag'

/** Without these nothing is set, and nothing is there. */
const isSaid = (name: string, { is }: Field, value: unknown) =>
  isFlag(is) ? Boolean(value) : /balance$/i.test(name) && Number(value) !== 0

/** What a platform may leave away. Whether another page follows, the rows tell as well. */
const isPromised = (name: string, field: Field, value: unknown) =>
  (field.optional !== 1 || isSaid(name, field, value)) && name !== 'hasNext'

class Retelling {
  constructor(
    private readonly manner: Manner,
    private readonly records: Shapes['records'],
  ) {}

  value(value: unknown, shape: Shape): unknown {
    if (value == null) return value
    if (typeof shape === 'number') return this.record(value as Record<string, unknown>, this.records[shape] ?? {})
    if (typeof shape === 'object') {
      if ('orNull' in shape) return this.value(value, shape.orNull)
      const inside = 'list' in shape ? shape.list : shape.each
      if (Array.isArray(value))
        return value.length || this.manner !== 'numbers' ? value.map(one => this.value(one, inside)) : null
      return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, this.value(one, inside)]))
    }
    if (shape === 'any' || this.manner === 'least' || typeof value === 'object') return value
    if (shape === 'flag') return this.manner === 'texts' ? String(Number(value)) : Number(value)
    const told = shape === 'seconds' || shape === 'milliseconds' ? otherUnit(Number(value)) : value
    if (this.manner === 'texts') return String(told)
    return typeof told === 'string' && isShortNumber(told) ? Number(told) : told
  }

  private record(record: Record<string, unknown>, fields: Record<string, Field>): unknown {
    if (typeof record !== 'object') return record
    const told = Array.isArray(record) ? [] : Object.entries(record)
    return Object.fromEntries(
      told.flatMap(([name, value]) => {
        const field = fields[name]
        if (!field) return [[name, value]]
        if (this.manner === 'least' && !isPromised(name, field, value)) return []
        if (value == null && this.manner !== 'texts') return []
        return [
          [(this.manner === 'texts' && field.also?.[0]) || name, value == null ? null : this.value(value, field.is)],
        ]
      }),
    )
  }
}

/** How a platform speaks as long as nobody asks for another manner: the variable SANDBOX_MANNER says it. */
const usual = manners.find(name => name === process.env.SANDBOX_MANNER) ?? 'usual'
export const findManner = (wanted: unknown): Manner =>
  manners.find(name => name !== 'usual' && name === wanted) ?? usual
export const mannerOf = perWorld((): { name: Manner } => ({ name: usual }))

/** What the live feed tells, as another platform would put it. `parts` says as what its fields are read. */
export function retellFrame<Frame extends object>(manner: Manner, frame: Frame, parts: FrameParts): Frame {
  if (manner === 'usual') return frame
  const { answers, records } = (shapes ??= answerShapes())
  const told = Object.entries(frame).map(([field, value]) => {
    const name = parts[field]
    return [field, name ? new Retelling(manner, records).value(value, answers[name] ?? 'any') : value]
  })
  return Object.fromEntries(told) as Frame
}

/** The same answer, as another platform would put it. */
export function retell<Answer extends object>(manner: Manner, path: string, answer: Answer): Answer {
  const operation = operationAt.get(path)
  if (manner === 'usual' || !operation || !('result' in answer)) return answer
  shapes ??= answerShapes()
  const shape = shapes.answers[operation]
  if (shape === undefined) return answer
  return { ...answer, result: new Retelling(manner, shapes.records).value(answer.result, shape) }
}
