import Big from 'big.js'
import type { Rail } from '../../src/features/fiat/rails/rails.ts'
import { ok, perWorld, type World } from '../frame/index.ts'

export const railCodes: Rail[] = ['ACH', 'SWIFT', 'FEDWIRE', 'SEPA_CT', 'FPS', 'CHAPS']
const byCurrency: Record<string, Rail[]> = {
  USD: ['SWIFT', 'ACH', 'FEDWIRE'],
  EUR: ['SEPA_CT', 'SWIFT'],
  GBP: ['CHAPS', 'SWIFT', 'FPS'],
}
export const railsOf = (currency: string): Rail[] => byCurrency[currency] ?? ['SWIFT']

/** What a rail costs: so much for money that comes, and that plus a part of it for money that leaves. */
const fees: Record<Rail, { in: string; out: string }> = {
  ACH: { in: '0.5', out: '3.5' },
  FEDWIRE: { in: '25', out: '25' },
  SEPA_CT: { in: '0.5', out: '3.5' },
  FPS: { in: '0.5', out: '3.5' },
  CHAPS: { in: '0.5', out: '3.5' },
  SWIFT: { in: '35', out: '35' },
}

export const feeIn = (rail: Rail) => new Big(fees[rail].in)
export const feeOut = (rail: Rail, amount: Big) => amount.times('0.003').plus(fees[rail].out).round(2, Big.roundUp)

/** Which of them work now; tests can close some. */
export const channels = perWorld(() => ({ in: railCodes, out: railCodes }))

export function operations(world: World): void {
  world.operation('getDepositChannel', () => ok(channels(world).in), { open: true })
  world.operation('getWithdrawChannel', () => ok(channels(world).out))
  world.operation('getCommissionConfig', () =>
    ok(
      railCodes.map(rail => ({
        paymentType: rail === 'FEDWIRE' ? 'Fedwire' : rail,
        feeIn: Number(fees[rail].in),
        feeOut: Number(fees[rail].out),
      })),
    ),
  )

  /** {in, out}: lists of the rails that work. */
  world.control('bank-rails', order => {
    const read = (list: unknown) => (Array.isArray(list) ? railCodes.filter(rail => list.includes(rail)) : railCodes)
    Object.assign(channels(world), { in: read(order.in), out: read(order.out) })
  })
}
