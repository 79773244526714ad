import type { Rail } from '@/lib/currencies'

interface RailInfo {
  /** As tabs and choices name it, and the platform where it tells fees. */
  label: string
  /** As sentences name it. */
  name: string
  /** The smallest transfer that comes in, in the currency of the account. */
  minimum: string
  /** The first is offered first. */
  priority: number
  /** What it costs, in the currency of the account; a part of the amount comes on top when money leaves. */
  fee: { in: string; out: string }
}

const info = (label: string, minimum: string, priority: number, fee: RailInfo['fee'], name = label): RailInfo => ({
  label,
  name,
  minimum,
  priority,
  fee,
})

/** Within a country. */
export const atHome = { in: '0.5', out: '3.5' }

export const rails: Record<Rail, RailInfo> = {
  ACH: info('ACH', '0.5', 1, atHome),
  SWIFT: info('SWIFT', '35', 2, { in: '35', out: '35' }),
  FEDWIRE: info('Fedwire', '25', 3, { in: '25', out: '25' }),
  SEPA_CT: info('SEPA_CT', '10', 1, atHome, 'SEPA'),
  FPS: info('FPS', '10', 1, atHome),
  CHAPS: info('CHAPS', '10', 2, atHome),
}

/** A rail that isn't known yet goes by its own code, after the others. */
export const railInfo = (code: string): Omit<RailInfo, 'fee'> =>
  rails[code as Rail] ?? { label: code, name: code, minimum: '50', priority: 999 }
