/*
 * Checks the fiat pages after filling the app's records with a payee and an account from its own
 * api, and with fixed transfers, so that pages which read such a record have one.
 */
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const fiat = 'pagesA/project/fiatDAW'

lookAt('fiat', async page => {
  const api = await findInApp(page, 'api')
  const [payees, accounts] = await api.evaluate(({ bankAccounts, getAccountInfo }) =>
    Promise.all([bankAccounts({ type: 0, asset: 'USD' }), getAccountInfo({ coinId: 'USD' })]),
  )
  const [payee, account] = [payees?.result?.[0], accounts?.result?.[0]]
  const handed = {
    remittance: { ...account!, changeId: '1', bankName: 'Harbour Trust Bank', rail: 'ACH' },
    toldRemittance: { amount: '1200', coin: 'USD' },
    payoutTarget: { payee, isFromBalance: false },
    payoutDraft: { payee, account, amount: '120', isFromBalance: false },
    sentPayout: { payee: 'R. Fields', bank: 'First Harbor Bank', amount: '$120.00', fee: '$3.86' },
  }
  const handOver = await findInApp(page, 'records')
  await handOver.evaluate(({ put }, handed) => {
    // `Object.entries` loses which record belongs to which name, hence the casts.
    for (const [name, record] of Object.entries(handed)) put(name as keyof typeof handed, record as never)
  }, handed)
  // The payee's id is known only at run time.
  return { [`${fiat}/transferOut/bankDetails`]: `?id=${payee?.id}` }
})
