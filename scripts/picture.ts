/*
 * Starts a sandbox and a browser, opens a phone page, signs in the chosen person and saves one
 * picture for each address on the command line. The session reaches the app through localStorage,
 * filled before its own scripts run. All addresses share one page and are visited in turn.
 */
import { demo, friend, newcomer } from '../sandbox/demo.ts'
import { Client } from '../sandbox/client.ts'
import { startSandbox } from '../sandbox/frame/server.ts'
import { launchBrowser, openPhone, picture } from './look.ts'

/**
 * Takes pictures of pages as their users see them, from the built app:
 * `npx tsx scripts/picture.ts /pagesA/project/assets/withdraw?symbol=USDT [more pages] [dark] [zh] [ios] [as=mara]`
 * writes .cache/withdraw.png and so on. DIST names another build than `dist`.
 */
const words = process.argv.slice(2)
const addresses = words.filter(word => word.startsWith('/'))
const people = { lin: demo, mara: friend, noor: newcomer, visitor: undefined }
const wanted = words.find(word => word.startsWith('as='))?.slice(3) ?? 'lin'
/**
 * A name that isn't listed gives undefined, just like visitor, so the pictures are then taken
 * signed out.
 */
const who = people[wanted as keyof typeof people]

const sandbox = await startSandbox({ dist: process.env.DIST })
const browser = await launchBrowser()
const page = await openPhone(browser, {
  theme: words.includes('dark') ? 'dark' : 'light',
  language: words.includes('zh') ? 'zh-CN' : 'en-US',
})
if (who) {
  const { token } = await new Client(sandbox.url).signIn(who)
  const uid = sandbox.world.people.byEmail(who.email)?.uid
  await page.addInitScript(
    entries => {
      // A blank page has no storage to write to, and frames inside the page are left alone.
      if (location.protocol === 'about:' || window !== top) return
      for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
    },
    {
      token,
      uid,
      lastUid: uid,
      ZELVO_GUIDE_HOME: 1,
      ZELVO_GUIDE_BANK: 1,
      ZELVO_GUIDE_BANK_ACCOUNT: 1,
      ZELVO_GUIDE_BANK_TRANSFER_IN: 1,
      ZELVO_GUIDE_CONTRACT: 1,
      ZELVO_GUIDE_STOCK: 1,
      currentStockMarket: 'US',
    },
  )
}
for (const address of addresses) {
  // Addresses differ only after the #, which alone wouldn't load the app again. The blank page
  // between them makes each one start afresh.
  await page.goto('about:blank')
  await page.goto(`${sandbox.url}/${words.includes('ios') ? '?phone=ios' : ''}#${address}`)
  await page.waitForFunction(() => {
    const top = document.querySelector('.layer:not([inert])')
    return top?.querySelector('main, h1') && !document.querySelector('.bone, .spinner')
  })
  await page.waitForTimeout(600)
  // /pagesA/project/assets/withdraw?symbol=USDT loses its query and gives withdraw. An address
  // that ends in a slash gives page.
  const name = /([^/]+)$/.exec(address.split('?')[0] ?? '')?.[1] ?? 'page'
  await picture(page, words.includes('dark') ? `${name}-dark` : name)
  console.log(`.cache/${name}${words.includes('dark') ? '-dark' : ''}.png`)
}
await browser.close()
await sandbox.stop()
process.exit(0)
