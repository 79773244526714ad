/*
 * Checks the funds pages, with a query for those that need a coin, a network or a target. Two
 * made-up records, a withdrawal draft and a finished move of money, are put into the app, and two
 * withdrawals are looked up in it.
 */
import type { Page } from 'playwright-core'
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const assets = 'pagesA/project/assets'

const draft = {
  withdrawType: 2 as const,
  symbol: 'USDT',
  symbolIcon: '',
  network: 'TRC20',
  networkIcon: '',
  address: 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa',
  memo: '104',
  amount: '250',
  fee: '1',
  minutes: 2,
}

const moved = {
  from: { id: '1', kind: 'BANK' as const, name: 'Bank Account-Savings' },
  to: { id: 'FUNDS', kind: 'FUNDS' as const, name: 'Funding Account' },
  symbol: 'USD',
  amount: '250',
  isPending: true,
}

/** A withdrawal that waits to be confirmed, one that has left and one that was turned down. */
async function findWithdrawals(page: Page): Promise<Record<string, string>> {
  const [records, api] = [await findInApp(page, 'records'), await findInApp(page, 'api')]
  await records.evaluate(({ put }, draft) => put('withdraw', draft), draft)
  await records.evaluate(({ put }, moved) => put('movedMoney', moved), moved)
  // Gives the id of the first withdrawal with this status among the first 50 records. The type is
  // compared as well, so another kind of record in the reply isn't taken. The status is handed
  // over as an argument, since code run in the page can't see this scope.
  const idWith = (status: number) =>
    api.evaluate(async ({ searchFundsTransactionList: search }, status) => {
      const reply = await search({ pageNum: 1, pageSize: 50, showType: 'WITHDRAW' })
      return reply?.result?.data.find(record => record.type === 2 && record.status === status)?.transactionId
    }, status)
  return {
    [`${assets}/reviewWithdraw`]: `?orderId=${await idWith(3)}`,
    [`${assets}/succeedWithdraw`]: `?transactionId=${await idWith(4)}`,
  }
}

// A function and not a plain object, because the ids of the withdrawals can be found only once the
// app runs.
lookAt('funds', async page => ({
  [`${assets}/symbol`]: '?targetPage=addCapital',
  [`${assets}/symbolWithdraw`]: '?targetPage=withdraw',
  [`${assets}/network`]: '?symbol=USDC&targetPage=addCapital',
  [`${assets}/addCapital`]: '?symbol=XRP&network=XRP&arriveTime=2',
  [`${assets}/withdraw`]: '?symbol=USDT&network=TRC20',
  [`${assets}/withdrawQx`]: '?symbol=USDT',
  [`${assets}/withdrawQxUser`]: '?symbol=USDT',
  [`${assets}/transfer`]: '?isFiat=1',
  [`${assets}/bDetails`]: '?symbol=BTC&fiat=false',
  ...(await findWithdrawals(page)),
}))
