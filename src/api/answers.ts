import { answers, records } from 'virtual:answers'
import type { Frames } from './operations'
import type { Parameters } from './request'
import type { Field, Shape } from './shapes'

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const hasNoMeaning = new Set(['', '0', 'false', 'null', 'undefined', 'nan'])

/** Set is whatever is neither empty nor zero, in whichever type it travelled. */
export const isSet = (value: unknown): boolean => !hasNoMeaning.has(String(value ?? '').toLowerCase())

const asText = (value: unknown): string => (typeof value === 'object' ? '' : String(value))

function asNumber(value: unknown): number {
  const isBlank = typeof value === 'object' || (typeof value === 'string' && !value.trim())
  return isBlank ? Number.NaN : Number(value)
}

/** Ten digits count seconds, more of them milliseconds. */
const isInSeconds = (time: number) => Math.abs(time) < 1e11

const inSeconds = (time: number) => (isInSeconds(time) ? time : Math.floor(time / 1000))
const inMilliseconds = (time: number) => (isInSeconds(time) ? time * 1000 : time)

/** What lists call their rows when they come as one page of them. */
export const rowNames = ['data', 'list', 'records']

function rowsIn(value: unknown): unknown[] {
  const rows = isRecord(value) ? rowNames.map(name => value[name]).find(Array.isArray) : value
  return Array.isArray(rows) ? rows : []
}

const isRecordShape = (shape: Shape): shape is number => typeof shape === 'number'

/** A list may have gaps, and none of them takes the rest of the screen with it. */
function readList(value: unknown, row: Shape): unknown[] {
  const rows = rowsIn(value)
  return (isRecordShape(row) ? rows.filter(isRecord) : rows.filter(one => one != null)).map(one => read(one, row))
}

class Unreadable extends Error {}

const counted: Shape[] = ['number', 'seconds', 'milliseconds']
const isAbsent = (value: unknown, shape: Shape) => value == null || (value === '' && counted.includes(shape))

/** Of several names, the one that isn't in use may come empty; as a code or an id, 0 is empty, too. */
const isUsed = (value: unknown, shape: Shape) => (shape === 'text' || shape === 'number' ? isSet(value) : value !== '')

function readField(record: Record<string, unknown>, name: string, { is, optional, needed, also = [] }: Field): unknown {
  const given = [name, ...also].map(name => record[name]).filter(value => !isAbsent(value, is))
  const value = given.find(value => isUsed(value, is)) ?? given[0]
  if (value === undefined && needed) throw new Unreadable(name)
  return value === undefined && optional ? undefined : read(value, is)
}

function readRecord(value: unknown, number: number): Record<string, unknown> {
  const fields = records[number] ?? {}
  // Some lists come bare where a page of one is told.
  const given = Array.isArray(value) ? { data: value } : isRecord(value) ? value : {}
  const known = Object.entries(fields).map(([name, field]) => [name, readField(given, name, field)] as const)
  return { ...given, ...Object.fromEntries(known.filter(([name, value]) => value !== undefined || name in given)) }
}

/** What is absent reads as the least that its type can say: an empty text, no rows, not set, a number that is none. */
function read(value: unknown, shape: Shape): unknown {
  if (isRecordShape(shape)) return readRecord(value, shape)
  if (typeof shape === 'object') {
    if ('orNull' in shape) return value == null ? null : read(value, shape.orNull)
    if ('list' in shape) return readList(value, shape.list)
    const entries = Object.entries(isRecord(value) ? value : {})
    return Object.fromEntries(entries.map(([name, one]) => [name, read(one, shape.each)]))
  }
  if (shape === 'any') return value
  if (shape === 'flag') return isSet(value)
  if (shape === 'text') return asText(value ?? '')
  if (shape === 'figure') return typeof value === 'number' ? value : asText(value ?? '')
  const number = asNumber(value ?? '')
  if (shape === 'number') return number
  return shape === 'seconds' ? inSeconds(number) : inMilliseconds(number)
}

/** Where a page doesn't say whether another one follows, a full one means so. */
function withNext(page: unknown, sent: unknown, { pageNum, pageSize }: Parameters): unknown {
  if (!isRecord(page) || !('hasNext' in page) || (isRecord(sent) && sent.hasNext != null)) return page
  const size = Number(pageSize) || 10
  const total = Number(page.total)
  const rows = rowsIn(page).length
  const hasNext = total ? (Number(pageNum) || 1) * size < total : rows >= size
  return { ...page, hasNext }
}

/**
 * Turns what the platform sent into the record that the rooms declare of an operation, whatever the types in which it
 * travelled. Without something that is `@needed` there it is no answer.
 */
export function readResult(operation: string, result: unknown, parameters: Parameters = {}): unknown {
  const shape = answers[operation]
  if (shape === undefined) return result
  return withNext(read(result, shape), result, parameters)
}

/** The same for what the live feed pushes. What can't be read was never sent. */
export function readFrame<Name extends keyof Frames>(name: Name, value: unknown): Frames[Name] | undefined {
  try {
    return value == null ? undefined : (readResult(name, value) as Frames[Name])
  } catch (error) {
    return void console.error(name, error)
  }
}
