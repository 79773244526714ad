import { readRecord } from '@/lib/values'

/** What a parameter of a page is: what the app itself may hand over, and what anybody's link may. */
export interface Parameter<Value = unknown> {
  /** The text as it may pass from a link; nothing for one that may not. */
  fromLink(text: string): string | undefined
  /** Only for types. */
  value?: Value
}

const matching = <Value>(pattern: RegExp): Parameter<Value> => ({
  fromLink: text => (pattern.test(text) ? text : undefined),
})

/** Only the app itself hands it over: a text, an amount, a payee, or whatever else no stranger may choose. */
export const fromApp: Parameter = { fromLink: () => undefined }

/** Of a record that the platform knows. Long ones are hexadecimal, which no address of a blockchain is. */
export const id = matching<string | number>(
  /^(?=.*\d)([A-Za-z\d]{1,24}|[\da-f]{32}|[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12})$/,
)

/** Of something that the platform published, whose number may have hyphens. */
export const publishedNo: Parameter<string | number> = {
  fromLink: text =>
    id.fromLink(text) ?? (/^(?=.*\d)[A-Za-z]{1,8}(-[A-Za-z\d]{1,8}){1,4}$/.test(text) ? text : undefined),
}

export const number = matching<string | number>(/^\d{1,15}(\.\d{0,18})?$/)

/** Of an answer that a page couldn't have, such as 404. */
export const status = matching<string | number>(/^\d{3}$/)

/** Of a coin, a currency, a network or a kind. */
export const code = matching<string>(/^((?=\d*[A-Za-z])[A-Za-z\d]{1,12}|[A-Z_]{1,16})$/)

/** Somebody's invitation, however the platform writes its codes. */
export const invitation = matching<string>(/^[A-Za-z\d-]{1,30}$/)

/** Several, with commas between them, and each once: what is paid for each would be paid again. */
export const codes = matching<string>(
  /^(?!(?:.*,)?([^,]+),(?:.*,)?\1(?:,|$))(?=\d*[A-Za-z])[A-Za-z\d]{1,12}(,[A-Za-z]{1,6}){0,9}$/,
)

export const flag = matching<boolean | number>(/^(0|1|true|false)$/)

export const oneOf = <const Values extends (string | number)[]>(...values: Values): Parameter<Values[number]> => ({
  fromLink: text => (values.some(value => String(value) === text) ? text : undefined),
})

/** Long enough for a name and too short for instructions. */
export const longestPersonName = 24

/** What somebody calls themselves: up to five words, without money or a number that one could call. */
export const personName = matching<string>(
  /^(?=.{1,24}$)(?!(.*\d){5})(?!.*\b([Uu][Ss][Dd]\p{L}?|BTC|ETH|EUR|GBP)\b)[\p{L}\p{M}\d.,&'’*…_-]+( [\p{L}\p{M}\d.,&'’*…_-]+){0,4}$/u,
)

function recordIn(text: string): object {
  try {
    return readRecord(text.startsWith('%') ? decodeURIComponent(text) : text) ?? {}
  } catch {
    return {}
  }
}

/** A whole record, as older links carry it. Only its ids pass: the page asks the platform for the rest. */
export const recordIds: Parameter<string> = {
  fromLink(text) {
    const ids = Object.entries(recordIn(text)).filter(
      ([name, value]) => /^id$|Id$|No$/.test(name) && id.fromLink(String(value)) !== undefined,
    )
    return ids.length ? JSON.stringify(Object.fromEntries(ids)) : undefined
  },
}
