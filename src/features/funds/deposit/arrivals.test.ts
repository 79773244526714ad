/*
 * Gives arrivalsAmong two answers in a row, the second together with the result of the first.
 */
import { expect, test } from 'vitest'
import type { FundsTransaction } from '@/money/records/records'
import { arrivalsAmong } from './arrivals'

const deposit = (transactionId: string, timeAt: number, status: number, amount = '5'): FundsTransaction => ({
  transactionId,
  timeAt,
  status,
  amount,
  type: 1,
  showType: 'Deposit',
  detailType: 'Deposit',
  coinSymbol: 'USDT',
  coinIcon: '',
})
const idsOf = (deposits: FundsTransaction[]) => deposits.map(({ transactionId }) => transactionId).join(' ')

test('shown is what came since the page was opened or is still on its way, and then to its end', () => {
  // The page opened at 100: "new" counts by its time of 101, "coming" because it still waits.
  const first = arrivalsAmong(
    [deposit('new', 101, 3), deposit('coming', 40, 2), deposit('old', 99, 3), deposit('failed', 50, 4)],
    100,
  )
  expect(idsOf(first)).toBe('new coming')
  // "coming" has ended too, and only the first result keeps it listed.
  const later = arrivalsAmong([deposit('new', 101, 3), deposit('coming', 40, 3), deposit('old', 99, 3)], 100, first)
  expect(idsOf(later)).toBe('new coming')
})
