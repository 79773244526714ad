/*
 * Hands lookAt the name 'security' with query strings for pages that need one, and two paths to
 * visit as a newcomer. The pages in `ways` share the id of a check, and that id exists only in the
 * running app, so the queries are worked out from the page.
 */
import type { Page } from 'playwright-core'
import { newcomer } from '../harness.ts'
import { findInApp } from '../inside.ts'
import { lookAt } from './pages.ts'

const security = 'pagesA/project/user/security'
const ways = [
  'securityVerify',
  'emailVerify',
  'securityVerifyGoogle',
  'securityVerifyPassword',
  'securityVerifyPinCode',
]

/** A page that takes a proof shows it only for a check that was asked for. */
async function askForCheck(page: Page): Promise<Record<string, string>> {
  const pages = await findInApp(page, 'pages')
  const ask = await findInApp(page, 'askForCheck')
  // Has to come before the id is read below: the id is taken from the options of whichever page is
  // then on top.
  await ask.evaluate(ask => ask({ type: 'password', notice: 'So that it goes on', done: () => {} }))
  // eslint-disable-next-line eslint/no-restricted-properties -- the option of a page
  const id = await pages.evaluate(({ top }) => top()?.options.check)
  return Object.fromEntries(ways.map(way => [`${security}/${way}`, `?check=${id}`]))
}

lookAt(
  'security',
  async page => ({
    ...(await askForCheck(page)),
    'pagesA/project/user/password': '?type=password',
    [`${security}/googleStep`]: '?type=verifySet',
    'pagesA/project/security/2fa': '?type=verifySet',
  }),
  { 'a new user': { as: newcomer, paths: [`${security}/pinCodeUpdata`, `${security}/securityVerify`] } },
)
