import type { BankAccount } from '../../src/money/bank/records.ts'
import type { PayeeRecord } from '../../src/features/fiat/records.ts'
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const fiat = 'pagesA/project/fiatDAW'

lookAt('fiat', async page => {
  const api = await findInApp(page, 'bankAccounts', 'login')
  const [payee, account] = await api.evaluate(async calls => {
    const first = async (name: string, body: object) => {
      const reply = (await calls[name]?.(body)) as { result: unknown[] } | undefined
      return reply?.result[0]
    }
    return Promise.all([first('bankAccounts', { type: 0, asset: 'USD' }), first('getAccountInfo', { coinId: 'USD' })])
  })
  const handed = {
    remittance: { ...(account as BankAccount), changeId: '1', bankName: 'Harbour Trust Bank', rail: 'ACH' },
    toldRemittance: { amount: '1200', coin: 'USD' },
    payoutTarget: { payee, isFromBalance: false },
    payoutDraft: { payee, account, amount: '120', isFromBalance: false },
    sentPayout: { payee: 'R. Fields', bank: 'First Harbor Bank', amount: '$120.00', fee: '$3.86' },
  }
  const handOver = await findInApp(page, 'peek', 'take', 'invalidate')
  await handOver.evaluate(({ put }, handed) => {
    for (const [name, record] of Object.entries(handed)) put?.(name, record)
  }, handed)
  return { [`${fiat}/transferOut/bankDetails`]: `?id=${(payee as PayeeRecord).id}` }
})
