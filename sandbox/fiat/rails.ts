import Big from 'big.js'
import type { Rail } from '../../src/lib/currencies.ts'
import { rails } from '../../src/money/bank/rails.ts'
import { ok, perWorld, type World } from '../frame/index.ts'

export const railCodes = Object.keys(rails) as Rail[]

/** So much for money that comes, and so much plus a part of it for money that leaves. */
export const feeIn = (rail: Rail) => new Big(rails[rail].fee.in)
export const feeOut = (rail: Rail, amount: Big) => amount.times('0.003').plus(rails[rail].fee.out).round(2, Big.roundUp)

/** Which of them work now; tests can close some. */
export const channels = perWorld(() => ({ in: railCodes, out: railCodes }))

export function operations(world: World): void {
  world.operation('getDepositChannel', () => ok(channels(world).in), { open: true })
  world.operation('getWithdrawChannel', () => ok(channels(world).out))
  world.operation('getCommissionConfig', () =>
    ok(
      railCodes.map(rail => ({
        paymentType: rails[rail].label,
        feeIn: Number(rails[rail].fee.in),
        feeOut: Number(rails[rail].fee.out),
      })),
    ),
  )

  /** {in, out}: lists of the rails that work. */
  world.control('bank-rails', order => {
    const read = (list: unknown) => (Array.isArray(list) ? railCodes.filter(rail => list.includes(rail)) : railCodes)
    Object.assign(channels(world), { in: read(order.in), out: read(order.out) })
  })
}
