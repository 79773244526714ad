/*
 * Brings an application for a bank account to its different stages and has the shared checks look
 * at the pages that belong to each. Every visitor gets the stage from its `options`, which steer
 * the sandbox or call the app's own api before the first page is shown. `lookAt` opens the app
 * anew several times per visitor, mostly after a reset, so each preparation has to work from the
 * start and can't build on another visitor's.
 */
import type { Page } from 'playwright-core'
import { friend, newcomer } from '../harness.ts'
import { findInApp, type Inside } from '../inside.ts'
import { lookAt } from './pages.ts'

const folder = 'pagesA/project/fiatDAW'
/**
 * Also the stem of a further address: with a 6 behind it, it becomes `companyAccountOpen6`.
 */
const company = `${folder}/companyAccountOpen`

/** Brings the user's application so far that the page has something to show. */
const after = (act: (api: Inside['api']) => Promise<unknown>) => async (page: Page) => {
  // `act` is sent into the page as text and run there, so it can use only its argument and
  // literals, not the constants of this file.
  await (await findInApp(page, 'api')).evaluate(act)
  return {}
}

async function steer(page: Page, name: string, record: object): Promise<void> {
  // The user is newcomer unless the record names another, as the record is spread last.
  await page.request.post(new URL(`/sandbox/${name}`, page.url()).href, { data: { user: newcomer.email, ...record } })
}

/** A further account, and one that has just been set up. */
async function showFurther(page: Page): Promise<Record<string, string>> {
  const records = await findInApp(page, 'records')
  // The record is put before any page is shown, so the page that reads it finds it.
  await records.evaluate(records => records.put('accountOpening', { symbol: 'USD', before: 0 }))
  return { [`${folder}/payOpenPriceAccount`]: '?symbol=GBP' }
}

lookAt('account-opening', showFurther, {
  'a person who begins': {
    as: newcomer,
    paths: [`${folder}/checkCurrency`, `${folder}/accountOpenAgreement`, `${folder}/payOpenPrice`],
    async options(page) {
      await steer(page, 'verification', { status: 'PASS', kyc: 1 })
      await steer(page, 'deposit', { coin: 'USDT', amount: 500 })
      return { [`${folder}/accountOpenAgreement`]: '?symbol=USD', [`${folder}/payOpenPrice`]: '?currency=USD' }
    },
  },
  'a person who has paid': {
    as: newcomer,
    paths: [`${folder}/informationUS`],
    options: after(api => api.openApplicationCommission({ coin: 'USDT', amount: 30, asset: 'USD', isCompany: 0 })),
  },
  'a person of whom documents are wanted': {
    as: newcomer,
    paths: [`${folder}/submitSuccess`, `${folder}/information3`],
    async options(page) {
      // The wanted documents are named before the application is handed in. `after` gives back a
      // function, which is called here with the same page.
      await steer(page, 'bank-documents', { documents: ['BANK_STATEMENT', 'LEASE_AGREEMENT'] })
      return after(api => api.applyOpenApplication({ assetTypeId: 'USD', extraInfo: {} }))(page)
    },
  },
  'a person whose application is reviewed': {
    as: newcomer,
    paths: [`${folder}/openAccountSuccess`],
    async options(page) {
      await steer(page, 'bank-application', { status: 1 })
      return {}
    },
  },
  'a company that has paid': {
    as: friend,
    paths: [company],
    options: after(api => api.openApplicationCommission({ coin: 'USDT', amount: 100, asset: 'USD', isCompany: 1 })),
  },
  'a company that has applied': {
    as: friend,
    paths: [`${company}6`],
    options: after(api =>
      api.applyOpenApplicationCompany({
        assetTypeId: 'USD',
        companyInfo: { companyName: 'Aurora Trading Ltd', signature: 'signature.png' },
      }),
    ),
  },
})
