export type RouteParameters = Record<string, unknown>

const escapes: [string, string][] = [
  ['%', '%25'],
  ['+', '%2B'],
  [' ', '%20'],
  ['/', '%2F'],
  ['?', '%3F'],
  ['&', '%26'],
  ['=', '%3D'],
  ['#', '%23'],
]

function escape(text: string): string {
  return escapes.reduce((result, [character, code]) => result.replaceAll(character, code), text)
}

const isRecord = (value: unknown): value is RouteParameters =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Parameters as a page's query. A record gives its own members; what is unknown is left out. */
export function encodeParameters(parameters: RouteParameters): string {
  return Object.entries(parameters)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => (isRecord(value) ? encodeParameters(value) : `${name}=${escape(String(value))}`))
    .filter(Boolean)
    .join('&')
}
