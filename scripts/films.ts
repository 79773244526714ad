/*
 * Records films and pictures of the app with a scripted browser, once in each language. For each
 * wanted film `openApp` starts a sandbox with a signed-in page, `play` acts on that page, `record`
 * collects the frames that the browser draws and has ffmpeg join them, and `cover` takes a still
 * from the result. The pictures of the card share one page and are plain screenshots. Work runs
 * strictly one after another, and the arguments of the command choose what is made.
 */
import { execFileSync, spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Locator, Page } from 'playwright-core'
import { Client } from '../sandbox/client.ts'
import { demo } from '../sandbox/demo.ts'
import { startSandbox } from '../sandbox/frame/server.ts'
import { launchBrowser, openPhone } from './look.ts'
import { readPacks } from './texts.ts'

/**
 * `npm run films` records the short films for newcomers from the built app: silent, in English and Chinese, with a mark
 * where a finger taps, and the pictures beside them. It needs ffmpeg, and is run again when the screens have changed;
 * `npm run films swap card` makes these two alone.
 */
const packs = readPacks()
/**
 * Gives the text of a key in the language being filmed, so that one script finds its fields and
 * buttons by their labels in both languages.
 */
type Say = (key: string) => string

const pause = (page: Page, length = 900) => page.waitForTimeout(length)

/**
 * Presses one key at a time, 220 ms apart, so that a viewer can follow; filling the field at once
 * would show no typing.
 */
async function type(page: Page, field: Locator, text: string): Promise<void> {
  await field.click()
  await field.pressSequentially(text, { delay: 220 })
  await pause(page)
}

/**
 * Drags from 24 pixels inside the left edge to 12 short of the right one, in 25 steps so that the
 * film shows the way between. The control must be visible already, since a hidden one has no box.
 */
async function slide(page: Page, control: Locator): Promise<void> {
  const { x, y, width, height } = (await control.boundingBox())!
  await page.mouse.move(x + 24, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(x + width - 12, y + height / 2, { steps: 25 })
  await page.mouse.up()
}

/**
 * `at` is the address behind the `#` where a film begins, and `play` does what is seen from there
 * on.
 */
const films: Record<string, { at: string; play(page: Page, say: Say): Promise<unknown> }> = {
  swap: {
    at: '/pagesA/project/swap/swap?maxsymbol=BTC&nowsymbol=USD',
    async play(page, say) {
      await type(page, page.getByLabel(say('Swap.From'), { exact: true }), '0.005')
      // Waits for the control that is no longer disabled, as a drag may come too early right after
      // the amount is typed.
      const control = page.locator('.slide[aria-disabled=false]')
      await control.waitFor()
      await slide(page, control)
      const confirm = page.getByRole('dialog').locator('[data-main-action]')
      await confirm.waitFor()
      await pause(page, 1800)
      await confirm.click()
    },
  },
  share: {
    at: '/pages/project/index/index?switchTabbarTab=us',
    async play(page, say) {
      const form = page.getByRole('region', { name: say('stockOrder.title') })
      await type(page, form.getByLabel(say('ct.quantity'), { exact: true }), '5')
      await form.locator('[data-main-action]').last().click()
    },
  },
  contract: {
    at: '/pagesA/project/trade/index',
    async play(page, say) {
      await type(page, page.getByRole('textbox', { name: say('ct.quantity') }), '500')
      await page.getByRole('button', { name: say('ct.ctNew.openLongButton') }).click()
      const confirm = page.getByRole('dialog').locator('[data-main-action]')
      await confirm.waitFor()
      await pause(page, 1800)
      await confirm.click()
    },
  },
}

/** The way from a bank card to dollars, one picture a step. */
const pictures: Record<string, (page: Page, url: string) => Promise<unknown>> = {
  async 'card-1'(page, url) {
    await page.goto(`${url}/#/pagesA/project/buy/index`)
    // In Chinese the app asks first where the card is from.
    const question = page.getByRole('dialog').getByRole('button').last()
    // Where no question comes up, the click gives up after three seconds and its failure is
    // swallowed.
    await question.click({ timeout: 3000 }).catch(() => {})
  },
  'card-2': page => page.getByRole('button', { name: 'BTC' }).first().click(),
  'card-3': (page, url) => page.goto(`${url}/#/pagesA/project/swap/swap?maxsymbol=BTC&nowsymbol=USD`),
}

/** Shows where a finger is. */
function showTaps(): void {
  // This function is sent to the browser as text, so it can use nothing from outside its own body.
  const mark = document.createElement('div')
  mark.style.cssText =
    'position:fixed;z-index:9999;width:36px;height:36px;margin:-18px;border-radius:50%;background:rgb(255 130 163/.45);pointer-events:none;opacity:0;transition:opacity 250ms'
  const follow = ({ clientX, clientY, buttons }: PointerEvent) => {
    // Added at the first touch and not at once, because an init script may run before the document
    // has a root element.
    if (!mark.isConnected) document.documentElement.append(mark)
    mark.style.left = `${clientX}px`
    mark.style.top = `${clientY}px`
    mark.style.opacity = buttons ? '1' : '0'
  }
  // Listens in the capture phase, so the mark follows even where the app stops an event on its
  // way.
  for (const name of ['pointerdown', 'pointermove', 'pointerup'] as const) addEventListener(name, follow, true)
}

/** Every picture that the browser draws, each for as long as it stood. */
async function record(page: Page, play: () => Promise<unknown>, file: string): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'film-'))
  const frames: { name: string; time: number }[] = []
  const tools = await page.context().newCDPSession(page)
  // Frames get their names by order of arrival, and `frames` keeps the time of each for the
  // durations below. The browser holds back further frames until those it sent are acknowledged.
  tools.on('Page.screencastFrame', ({ data, metadata, sessionId }) => {
    const name = `${frames.length}.jpg`
    writeFileSync(join(folder, name), Buffer.from(data, 'base64'))
    frames.push({ name, time: metadata.timestamp ?? 0 })
    void tools.send('Page.screencastFrameAck', { sessionId })
  })
  await tools.send('Page.startScreencast', { format: 'jpeg', quality: 90, maxWidth: 540, maxHeight: 1170 })
  await pause(page, 1200)
  await play()
  await pause(page, 3000)
  await tools.send('Page.stopScreencast')
  await tools.detach()
  // Frames come when the screen changes and not at a steady pace, so each lasts until the next:
  // times 10.0 and 10.4 give 0.400 seconds. The last one has no successor and gets 1.5, and 0.01
  // is the least where two times coincide.
  const list = frames.map(({ name, time }, index) => {
    const next = frames[index + 1]?.time ?? time + 1.5
    return `file '${name}'\nduration ${Math.max(0.01, next - time).toFixed(3)}`
  })
  // The last picture is named twice, since ffmpeg's concat list would otherwise not heed its
  // duration.
  writeFileSync(join(folder, 'list.txt'), [...list, `file '${frames.at(-1)?.name}'`].join('\n'))
  // The height follows from the width, and `-2` rounds it to an even number, which this pixel
  // format needs.
  const size = 'scale=360:-2,fps=15,format=yuv420p'
  const words = ['-y', '-loglevel', 'error', '-f', 'concat', '-i', join(folder, 'list.txt'), '-vf', size]
  execFileSync('ffmpeg', [...words, '-c:v', 'libx264', '-crf', '30', '-preset', 'slow', '-movflags', 'faststart', file])
  rmSync(folder, { recursive: true })
}

// `error` is set only when the program could not be started, so ffmpeg's own exit code plays no
// part here.
if (spawnSync('ffmpeg', ['-version']).error) {
  console.error('The films need ffmpeg: install it first.')
  process.exit(1)
}

const folder = 'public/static/films'
const wanted = process.argv.slice(2)
/**
 * Without arguments everything is made; `card` stands for all pictures of the card together.
 */
const isWanted = (name: string) => !wanted.length || wanted.includes(name)

/** The first picture of a film, which stands there until it is played. */
const cover = (film: string) =>
  execFileSync('ffmpeg', [
    '-y',
    '-loglevel',
    'error',
    '-i',
    `${film}.mp4`,
    '-frames:v',
    '1',
    '-q:v',
    '6',
    `${film}.jpg`,
  ])

mkdirSync(folder, { recursive: true })
const browser = await launchBrowser()

/** The app of the demo user, with nothing in the way. */
async function openApp(language: 'en' | 'zh') {
  const sandbox = await startSandbox()
  const client = await new Client(sandbox.url).signIn(demo)
  await client.steer('open-market', { market: 'US' })
  const page = await openPhone(browser, { language: language === 'en' ? 'en-US' : 'zh-CN' })
  const uid = sandbox.world.people.byEmail(demo.email)?.uid
  // Runs before the app's own code on each load, so the app finds the user signed in when it
  // starts.
  await page.addInitScript(
    entries => {
      // Init scripts run in framed pages too, and those are left alone.
      if (window !== top) return
      for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
    },
    {
      token: client.token,
      uid,
      lastUid: uid,
      ZELVO_GUIDE_HOME: 1,
      ZELVO_GUIDE_CONTRACT: 1,
      ZELVO_GUIDE_STOCK: 1,
      currentStockMarket: 'US',
      currentStock: 'KO',
    },
  )
  // Whoever calls `openApp` has to call this, or the sandbox and the browser context stay open.
  const close = async () => {
    await page.context().close()
    await sandbox.stop()
  }
  return { page, url: sandbox.url, close }
}

for (const language of ['en', 'zh'] as const) {
  for (const [name, { at, play }] of Object.entries(films)) {
    if (!isWanted(name)) continue
    const { page, url, close } = await openApp(language)
    // Must come before `goto`, because an init script acts only on pages loaded after it was
    // added.
    await page.addInitScript(showTaps)
    await page.goto(`${url}/#${at}`)
    await page.locator('input').first().waitFor()
    await pause(page, 1500)
    const film = `${folder}/${name}-${language}`
    await record(page, () => play(page, key => String(packs[language][key])), `${film}.mp4`)
    cover(film)
    console.log(film)
    await close()
  }
  if (!isWanted('card')) continue
  const { page, url, close } = await openApp(language)
  // The order counts: `card-2` clicks on the page that `card-1` opened.
  for (const [name, go] of Object.entries(pictures)) {
    await go(page, url)
    await pause(page, 2500)
    await page.screenshot({ path: `${folder}/${name}-${language}.jpg`, quality: 60, scale: 'css' })
  }
  await close()
}
await browser.close()
process.exit(0)
