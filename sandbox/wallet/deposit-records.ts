import type Big from 'big.js'
import type { MovementDetails } from '../../src/money/records/records.ts'
import type { User } from '../frame/index.ts'

type ChainDeposit = NonNullable<MovementDetails['depositOffSideVO']>

/** How the statement tells of coins that came over a blockchain. */
export const chainDeposit = (way: Pick<ChainDeposit, 'network' | 'destinationAddress'>) =>
  ({
    type: 1,
    family: 'DEPOSIT',
    details: { depositOffSideVO: { ...way, depositAccount: 'FUNDS', txHash: '' } },
  }) as const

/** And of a currency, which users send from accounts of their own. */
export const fiatDeposit = ({ name }: User, amount: Big.BigSource) =>
  ({
    type: 10_003,
    family: 'REAL_DEPOSIT',
    details: {
      faitDepositVO: { payerName: name, payerUid: '', payAmount: String(amount), qxFee: '0', orderId: '' },
    },
  }) as const
