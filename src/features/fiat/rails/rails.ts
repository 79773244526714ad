/** How banks send money to each other. */
export type Rail = 'ACH' | 'SWIFT' | 'FEDWIRE' | 'SEPA_CT' | 'FPS' | 'CHAPS'

export interface RailInfo {
  /** As tabs and choices name it. */
  label: string
  /** As sentences name it. */
  name: string
  /** The smallest transfer that comes in. */
  minimum: string
  /** The first is offered first. */
  priority: number
  /** Under this name fees are told. */
  feeName: string
  currencies: string[]
}

const info = (
  label: string,
  minimum: string,
  priority: number,
  currencies: string[],
  { name = label, feeName = label } = {},
): RailInfo => ({ label, name, minimum, priority, currencies, feeName })

export const rails: Record<Rail, RailInfo> = {
  ACH: info('ACH', '0.5 USD', 1, ['USD']),
  SWIFT: info('SWIFT', '35 USD', 2, ['USD', 'EUR', 'GBP']),
  FEDWIRE: info('Fedwire', '25 USD', 3, ['USD']),
  SEPA_CT: info('SEPA_CT', '10 EUR', 1, ['EUR'], { name: 'SEPA CT' }),
  FPS: info('FPS', '10 GBP', 1, ['GBP']),
  CHAPS: info('CHAPS', '10 GBP', 2, ['GBP']),
}

/** A rail that isn't known yet goes by its own code, after the others. */
export const railInfo = (code: string): RailInfo =>
  rails[code as Rail] ?? info(code, '50 USD', 999, [], { name: code, feeName: code })
