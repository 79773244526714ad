/**
 * How a value is read. A record is named by its number, a figure is a decimal in whichever type it came, and `any` stays
 * as it is.
 */
export type Shape =
  | 'text'
  | 'number'
  | 'figure'
  | 'flag'
  | 'seconds'
  | 'milliseconds'
  | 'any'
  | number
  | { list: Shape }
  | { each: Shape }
  | { orNull: Shape }

export interface Field {
  is: Shape
  /** It may be absent, or with 2 only where there is nothing to tell. */
  optional?: 1 | 2
  needed?: 1
  /** Other names under which the platform sends it. */
  also?: string[]
}

/** Of all answers of the platform, made from the types that the rooms declare. */
export interface Shapes {
  answers: Record<string, Shape>
  records: Record<string, Field>[]
}
