export type RouteParameters = Record<string, unknown>

const escape = (text: string) => text.replace(/[%+ /?&=#]/g, character => encodeURIComponent(character))

const isRecord = (value: unknown): value is RouteParameters =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function pairsOf(parameters: RouteParameters): string[] {
  return Object.entries(parameters)
    .filter(([, value]) => value !== null)
    .flatMap(([name, value]) => (isRecord(value) ? pairsOf(value) : [`${escape(name)}=${escape(String(value))}`]))
}

/** Parameters as a page's query. A record gives its own members; what has no text form is left out. */
export function encodeParameters(parameters: RouteParameters): string {
  return pairsOf(JSON.parse(JSON.stringify(parameters)) as RouteParameters).join('&')
}
