/*
 * Checks which language the pages speak and which text packs they load. The first tests set the
 * language of the phone when the page is opened, and the next changes it inside the app while
 * another page lies beneath. The last listens to requests to see what the start has fetched.
 */
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()
const fees = '/pagesA/about/fee'
const titles = { 'en-US': 'Fees', 'zh-CN': '费率', 'zh-HK': '費率' }

test.each(Object.entries(titles))(
  'a page that a link opens speaks the language of a phone in %s',
  async (language, title) => {
    const page = await app.open({ as: lin, at: fees, language })
    await page.getByRole('heading', { name: title, exact: true }).waitFor()
  },
)

test('the pages beneath speak a new language too', async () => {
  const page = await app.open({ as: lin, at: fees })
  await page.getByRole('heading', { name: titles['en-US'], exact: true }).waitFor()
  // Opens the second page from within the app, so the fees page stays in the history and can be
  // returned to by going back.
  const pages = await findInApp(page, 'pages')
  await pages.evaluate(pages => pages.open('/pagesA/project/personal/index'))
  await tap(page.getByRole('button', { name: 'Language' }))
  await tap(page.getByRole('radio', { name: '简体中文' }))
  await page.getByRole('heading', { name: '我的账户' }).waitFor()
  await page.goBack()
  await page.getByRole('heading', { name: titles['zh-CN'], exact: true }).waitFor()
})

test('what comes late brings its own texts alone', async () => {
  const packs: string[] = []
  const page = await app.open({
    as: lin,
    // Listening starts before the page loads, or the first packs would be missed. The pattern
    // keeps the name alone: "/en/app/updates.json" becomes "app/updates".
    prepare: async page =>
      void page.on('request', request => packs.push(...(/\/en\/(.*)\.json$/.exec(request.url())?.slice(1) ?? []))),
  })
  // The check for absent packs comes after this wait, since an empty list would pass too early.
  await expect.poll(() => packs).toContain('app/updates')
  await page.getByRole('button', { name: 'User center' }).waitFor()
  expect(packs.filter(pack => pack.startsWith('features/'))).toEqual([])
})
