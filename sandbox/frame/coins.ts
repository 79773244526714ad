import type { IconifyJSON } from '@iconify-json/token-branded'
import { existsSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { currencyDecimals, currencySign } from '../../src/lib/currencies.ts'
import { instruments } from '../markets/instruments.ts'

export interface Coin {
  id: number
  name: string
  english: string
  chinese: string
  fiat: boolean
  /** Sign that stands before an amount, as `$`. */
  symbol: string
  /** Decimal places of an amount. */
  decimals: number
}

const decimalsOf = (code: string) => currencyDecimals(code) ?? (code === 'USDT' || code === 'USDC' ? 6 : 8)

/** Every coin and currency that an account can hold. */
export const coins: Coin[] = instruments
  .filter(({ kind }) => kind === 'coin' || kind === 'currency')
  .map(({ code, kind, english, chinese }, index) => {
    const fiat = kind === 'currency'
    return {
      id: index + 1,
      name: code,
      english,
      chinese,
      fiat,
      symbol: currencySign(code).trim() || code,
      decimals: decimalsOf(code),
    }
  })

export const findCoin = (code: string): Coin | undefined => coins.find(({ name }) => name === code.toUpperCase())

let drawings: IconifyJSON['icons'] | undefined

/** Read when the first picture is wanted: the file is large. */
const drawingOf = (name: string) =>
  (drawings ??= (createRequire(import.meta.url)('@iconify-json/token-branded/icons.json') as IconifyJSON).icons)[name]

/** Where the icon set means another coin by the code. */
const iconNames: Record<string, string> = { ARB: 'arbitrum-one' }

/** The same flags as in the app, by the first letters of a currency's code. */
function flagOf(code: string): string | undefined {
  const file = new URL(`../../node_modules/circle-flags/flags/${code.slice(0, 2).toLowerCase()}.svg`, import.meta.url)
  return existsSync(file) ? readFileSync(file, 'utf8') : undefined
}

/** The round picture of a coin or currency. */
export function coinPicture(code: string): string | null {
  const coin = findCoin(code)
  if (!coin) return null
  const flag = coin.fiat && flagOf(coin.name)
  if (flag) return flag
  const icon = drawingOf(`${iconNames[coin.name] ?? coin.name.toLowerCase()}-background`)
  const body = icon
    ? `<clipPath id="round"><circle cx="12" cy="12" r="12"/></clipPath><g clip-path="url(#round)">${icon.body}</g>`
    : `<circle cx="12" cy="12" r="12" fill="#3c6e8f"/><text x="12" y="12.5" font-family="system-ui,sans-serif" font-size="7" font-weight="600" fill="#fff" text-anchor="middle" dominant-baseline="central">${coin.name.slice(0, 3)}</text>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="96" height="96">${body}</svg>`
}

export const coinPictureAddress = (origin: string, code: string) => `${origin}/files/coins/${code.toUpperCase()}.svg`
