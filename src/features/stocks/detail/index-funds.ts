import type { TextKey } from '@/i18n'

/** Funds that follow an index, which can't be traded itself: code and the key of the name. */
const funds: Record<string, { code: string; name: TextKey }[]> = {
  '.DJI': [{ code: 'DIA', name: 'ct.etfDIA' }],
  '.IXIC': [{ code: 'QQQ', name: 'ct.etfQQQ' }],
  '.SPX': [
    { code: 'SPY', name: 'ct.etfSPY' },
    { code: 'VOO', name: 'ct.etfVOO' },
    { code: 'IVV', name: 'ct.etfIVV' },
  ],
  '.XSP': [{ code: 'SPY', name: 'ct.etfSPY' }],
}

/** In Hong Kong shares have numbers, and an index has letters. */
export const isIndex = ({ code, market }: { code: string; market: string }): boolean =>
  market === 'US' ? code.startsWith('.') : /^[A-Z]/i.test(code)

export const fundsOfIndex = (code: string) => funds[code] ?? []
