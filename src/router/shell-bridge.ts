import type { RouteParameters } from './address'

/** What a native shell offers when the app's pages run as web pages inside it. */
interface Shell {
  webkit?: { messageHandlers?: Record<string, { postMessage(message: unknown): void } | undefined> }
  native?: Record<string, ((message: string) => void) | undefined>
}

/** 0 opens a link, 3 goes back. */
interface ShellNavMessage {
  type: '0' | '3'
  link: string
}

interface NavRequest {
  type: ShellNavMessage['type']
  path?: string
  query?: RouteParameters
}

/** The shell names itself in the address. Without one nothing is sent, and the answer is false. */
function tell(receiver: 'navigateTo' | 'loginTo', message: object): boolean {
  const shell = window as Shell
  const platform = new URLSearchParams(location.search).get('platform')
  if (platform === 'ios') shell.webkit?.messageHandlers?.[receiver]?.postMessage(message)
  else if (platform === 'android') shell.native?.[receiver]?.(JSON.stringify(message))
  else return false
  return true
}

function pairsOf(record: RouteParameters, parent = ''): string[] {
  return Object.entries(record).flatMap(([name, value]) => {
    const key = parent ? `${parent}[${name}]` : name
    return typeof value === 'object' && value !== null
      ? pairsOf(value as RouteParameters, key)
      : [`${key}=${encodeURIComponent(String(value))}`]
  })
}

export function navigateTo({ type, path = '', query = {} }: NavRequest): boolean {
  const pairs = pairsOf(query).join('&')
  const message: ShellNavMessage = { type, link: pairs ? `${path}?${pairs}` : path }
  return tell('navigateTo', message)
}

/** @public */
export const openLink = (path: string) => navigateTo({ type: '0', path })
export const back = () => navigateTo({ type: '3' })
export const nav_app_login = () => tell('loginTo', { title: '333' })
