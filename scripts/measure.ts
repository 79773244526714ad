/*
 * Builds the app twice, serves each build from a sandbox and measures both in one phone-sized
 * browser. Each measurement opens a page of its own through visit, puts up the listeners or
 * watchers it needs before going to an address, passes its figures on for the table and closes the
 * context again. Most times are taken inside the page, by functions that start before the app's
 * code, and are read out afterwards. The calls at the end run one after another, so that no
 * measurement slows another, and the rows are printed once all are done.
 */
import { execFileSync } from 'node:child_process'
import type { CDPSession, Page } from 'playwright-core'
import { Client } from '../sandbox/client.ts'
import { demo } from '../sandbox/demo.ts'
import { startSandbox } from '../sandbox/frame/server.ts'
import { tabs } from './chunks.ts'
import { launchBrowser, openPhone } from './look.ts'

/** Weight, speed and memory of the built app, as one table. It judges nothing. */
const rows: { what: string; measured: string; aim: string }[] = []
const tell = (what: string, measured: string, aim = '') => void rows.push({ what, measured, aim })
const ms = (time: number) => `${Math.round(time)} ms`
const mb = (bytes: number) => `${(bytes / 2 ** 20).toFixed(1)} MB`
/**
 * Of an even number it takes the upper of the two in the middle: 10, 20, 30 and 40 give index 2,
 * so 30. An empty list gives NaN, which shows in the table instead of stopping the script.
 */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN

// Blocks until the build is done and throws if it fails, so that nothing is measured on a build
// that went wrong.
execFileSync('npx', ['vite', 'build', '--logLevel', 'warn'], { stdio: 'inherit' })
// Goes to a folder of its own, so that it doesn't overwrite the first build. The environment is
// spread in because env replaces all of it, and npx needs what is there, such as PATH.
execFileSync('npx', ['vite', 'build', '--logLevel', 'warn', '--outDir', '.cache/gallery'], {
  stdio: 'inherit',
  env: { ...process.env, VITE_GALLERY: 'yes' },
})
const sandbox = await startSandbox()
const gallery = await startSandbox({ dist: '.cache/gallery' })
const browser = await launchBrowser()
const client = await new Client(sandbox.url).signIn(demo)
const uid = sandbox.world.people.byEmail(demo.email)?.uid

/**
 * The live feed is measured on the gallery's server, so its page needs a sign-in from there, and
 * its floods are steered there too.
 */
const feedClient = await new Client(gallery.url).signIn(demo)

/**
 * A page that is already signed in. Each call gets a new context with empty storage and cache, so
 * every visit is a first one. The caller closes the context.
 */
async function visit({ token } = client): Promise<{ page: Page; devtools: CDPSession }> {
  const page = await openPhone(browser)
  await page.addInitScript(
    ([token, uid]) => {
      // This function runs in the page and can't see the script's variables, which is why token
      // and uid are handed over as an argument. It runs before the app's code at every load, so
      // the app finds the entries when it starts.
      const entries = {
        token,
        uid,
        lastUid: uid,
        ZELVO_GUIDE_HOME: 1,
        ZELVO_GUIDE_CONTRACT: 1,
        ZELVO_GUIDE_STOCK: 1,
        currentStockMarket: 'US',
      }
      for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
    },
    [token, uid] as const,
  )
  return { page, devtools: await page.context().newCDPSession(page) }
}

async function heap(devtools: CDPSession): Promise<number> {
  // Garbage is collected first, so that the figure tells what is still held and not what merely
  // waits to be freed.
  for (let round = 0; round < 3; round++) await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize
}

async function firstScreen(): Promise<void> {
  const { page, devtools } = await visit()
  const weights = { Script: 0, Stylesheet: 0, texts: 0 }
  // The type and address come with the response, the size only when loading has finished. The
  // request's id joins the two, and requests of other kinds never get an entry here.
  const kinds = new Map<string, keyof typeof weights>()
  await devtools.send('Network.enable')
  devtools.on('Network.responseReceived', ({ requestId, type, response }) => {
    if (type === 'Script' || type === 'Stylesheet') kinds.set(requestId, type)
    else if (response.url.includes('/assets/texts-')) kinds.set(requestId, 'texts')
  })
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const kind = kinds.get(requestId)
    // Counts bytes as they came over the network, so a compressed file weighs what it weighs
    // compressed.
    if (kind) weights[kind] += encodedDataLength
  })
  await page.goto(sandbox.url)
  await page.waitForSelector('#tab-personal')
  await page.waitForTimeout(1500)
  // Relies on the order in which the keys of weights are written: script, style, texts.
  const [script, style, texts] = Object.values(weights).map(weight => Math.round(weight / 1000))
  tell('first screen: script, style and texts as they travel', `${script} + ${style} + ${texts} kB`, '200 kB in all')
  await page.context().close()
}

/** Taps a tab as soon as there is one, and again until it answers. */
async function firstAnswer(): Promise<number> {
  const { page, devtools } = await visit()
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(() => {
    const tap = () => {
      const tab = document.querySelector<HTMLElement>('#tab-personal')
      tab?.click()
      // The attribute is looked for right after the click. If the app marks the tab a little
      // later, the next frame taps once more and then finds it. The time counts from the start of
      // the navigation.
      if (tab?.hasAttribute('aria-current')) Object.assign(window, { answeredAt: performance.now() })
      else requestAnimationFrame(tap)
    }
    requestAnimationFrame(tap)
  })
  await page.goto(sandbox.url)
  await page.waitForFunction(() => 'answeredAt' in window)
  const time = await page.evaluate<number>('window.answeredAt')
  await page.context().close()
  return time
}

/** Notes when something on the tab can be tapped. */
function watchTab(): void {
  const look = () => {
    const tabs = [...document.querySelectorAll('.layer-of-tab')]
    // A hidden element has no client rects, so a tab that is in the document but not displayed
    // doesn't count as usable.
    const isUsable = tabs.some(tab => tab.getClientRects().length && tab.querySelector('button'))
    if (isUsable) Object.assign(window, { usableAt: performance.now() })
    else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

/** Begins the app at a tab, for the first time and on a slow phone and line. */
async function openTab(tab: string): Promise<{ time: number; weight: number }> {
  const { page, devtools } = await visit()
  await page.addInitScript(watchTab)
  await devtools.send('Network.enable')
  // Throughput is given in bytes a second: 1,600,000 bits are 200,000 bytes, so a file of 100 kB
  // takes half a second beside the latency. This must be set before the page is opened.
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 1_600_000 / 8,
    uploadThroughput: 750_000 / 8,
  })
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  let weight = 0
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => (weight += encodedDataLength))
  // Returns as soon as the navigation is committed. Waiting for the load event would let files
  // that the tab doesn't need add to the weight.
  await page.goto(`${sandbox.url}/#/pages/project/index/index?tab=${tab}`, { waitUntil: 'commit' })
  await page.waitForFunction(() => 'usableAt' in window)
  // Taken as soon as the script learns that the tab is usable, because the listener goes on adding
  // what arrives later.
  const arrived = weight
  const time = await page.evaluate<number>('usableAt')
  await page.context().close()
  return { time, weight: arrived }
}

/** The best of several runs: other programs may have held up the rest. */
async function coldTabs(): Promise<void> {
  for (const tab of ['index', ...Object.keys(tabs)]) {
    // The awaits in the list run in turn, so the four visits don't share the processor. Time and
    // weight both come from the fastest.
    const runs = [await openTab(tab), await openTab(tab), await openTab(tab), await openTab(tab)]
    const { time, weight } = runs.toSorted((a, b) => a.time - b.time)[0]!
    tell(`tab ${tab} can be used, slow phone and line`, `${ms(time)}, ${Math.round(weight / 1000)} kB`, '3 s')
  }
}

/** From the tap on the avatar until the user centre has been drawn. */
const openUserCentre = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<number>(resolve => {
        // Both ends are taken in the page, so the way between script and browser isn't counted.
        // The start screen must be on top, since the tap goes to the first layer that isn't inert.
        const started = performance.now()
        document.querySelector<HTMLElement>('.layer:not([inert]) header button')?.click()
        const look = () => {
          const top = document.querySelector('.layer:not([inert])')
          const isThere = location.hash.includes('/user/index') && top?.querySelector('h1, h2, main')
          // One frame more, because the heading has been found in the document but may not have
          // been drawn yet.
          if (isThere) requestAnimationFrame(() => resolve(performance.now() - started))
          else requestAnimationFrame(look)
        }
        look()
      }),
  )

async function goBack(page: Page): Promise<void> {
  await page.goBack()
  await page.waitForFunction(() => location.hash.includes('/index/index'))
  await page.waitForTimeout(100)
}

async function openingPages(): Promise<void> {
  const { page, devtools } = await visit()
  await page.goto(sandbox.url)
  await page.waitForSelector('.layer header button')
  await page.waitForTimeout(1500)
  tell('opening a page, first time', ms(await openUserCentre(page)), '150 ms')
  await goBack(page)
  const again: number[] = []
  for (let round = 0; round < 5; round++) {
    again.push(await openUserCentre(page))
    await goBack(page)
  }
  tell('opening a page again', ms(median(again)), '50 ms')
  // The page has been opened six times by now, so what is loaded once and then kept is already in
  // the first figure and doesn't look like growth.
  const before = await heap(devtools)
  for (let round = 0; round < 50; round++) {
    await openUserCentre(page)
    await goBack(page)
  }
  tell('memory before and after fifty pages', `${mb(before)}, ${mb(await heap(devtools))}`, 'the same')
  await page.context().close()
}

/** Notes in the page how many pictures were drawn, and when each price was first seen in one. */
function watchPictures(): void {
  const seen = { pictures: 0, prices: {} as Record<string, number> }
  Object.assign(window, { seen })
  // A frame callback runs before its frame is drawn. A message posted from it is handled as a task
  // of its own afterwards, which comes closer to the moment of the picture.
  const drawn = new MessageChannel()
  drawn.port1.addEventListener('message', () => {
    seen.pictures++
    const price = document.querySelector('#live-price')?.textContent?.split(' ')[1] ?? ''
    // Keeps the first time a price was seen. Adding timeOrigin gives time since the epoch, which
    // can be compared with the script's own clock.
    seen.prices[price] ??= performance.timeOrigin + performance.now()
  })
  // A port that is listened to with addEventListener delivers nothing until it is started.
  drawn.port1.start()
  const next = () => {
    drawn.port2.postMessage(0)
    requestAnimationFrame(next)
  }
  requestAnimationFrame(next)
}

/** From the moment when the platform tells a price until there is a picture with it. */
async function pictureDelay(page: Page): Promise<number> {
  const told = new Map<string, number>()
  for (let price = 1; price <= 60; price++) {
    told.set(String(price), performance.timeOrigin + performance.now())
    const trade = { id: price, price, side: 'BUY' }
    gallery.world.publish('market_e_btcusdt_trade_ticker', { tick: { id: price, data: [trade] } })
    // An uneven pause of 40 to 60 ms keeps the messages from falling into step with the frames.
    await page.waitForTimeout(40 + Math.random() * 20)
  }
  const seen = await page.evaluate<Record<string, number>>('seen.prices')
  // A price that was replaced before any picture showed it is left out. Told at 1000 and seen at
  // 1012 gives 12 ms.
  return median([...told].flatMap(([price, time]) => (seen[price] ? seen[price] - time : [])))
}

/** Below this the browser itself is too slow for a judgement, because of the machine or of what else runs on it. */
const fluent = 57

async function liveFeed(): Promise<void> {
  const { page, devtools } = await visit(feedClient)
  // With threadTicks the durations count the thread's processor time and not the time that passed.
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
  await page.addInitScript(watchPictures)
  await page.goto(`${gallery.url}/#/gallery?only=LiveContract`)
  await page.waitForFunction(() => /\d/.test(document.querySelector('#live-price')?.textContent?.split(' ')[1] ?? ''))
  await page.waitForTimeout(2000)

  /** What the screen's own thread has worked so far, in seconds of the processor. */
  async function work(): Promise<number> {
    const { metrics } = await devtools.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN
  }

  // Differences between two readings, divided by the time it really took: 180 more pictures in 3 s
  // are 60 a second, and 1.5 s of work in 3 s is busy 0.5. The frames returned are those really
  // sent, which may be fewer than asked for. Zero frames means waiting without a flood.
  async function run(frames: number, seconds: number): Promise<{ pictures: number; busy: number; frames: number }> {
    const [worked, drawn] = [await work(), await page.evaluate<number>('seen.pictures')]
    const start = performance.now()
    const { sent } = frames
      ? await feedClient.steer<{ sent: number }>('flood', { frames, seconds })
      : await page.waitForTimeout(seconds * 1000).then(() => ({ sent: 0 }))
    const took = (performance.now() - start) / 1000
    const pictures = (await page.evaluate<number>('seen.pictures')) - drawn
    return { pictures: pictures / took, busy: ((await work()) - worked) / took, frames: sent / took }
  }

  const idle = await run(0, 3)
  // Measured against what this browser manages when idle, at most 60: with 60 or 120 idle the
  // limit is 57, with 50 it is 47.5.
  const lost = (pictures: number) => pictures < Math.min(idle.pictures, 60) * 0.95
  tell('pictures a second, hardly any feed frames', idle.pictures.toFixed(0), '60, or the browser is held up')
  const calm = await run(200, 3)
  tell('pictures a second, 200 feed frames a second', calm.pictures.toFixed(0), '60')
  tell('from a price on the feed to its picture', ms(await pictureDelay(page)), '16 ms')

  let most = 0
  for (const frames of [1000, 2000, 3000, 4000, 5000, 7000, 10_000]) {
    // Another program may have held up the first run.
    const runs = [await run(frames, 3)]
    if (lost(runs[0]!.pictures)) runs.push(await run(frames, 3))
    const best = runs.toSorted((a, b) => b.pictures - a.pictures)[0]!
    if (frames === 5000) {
      tell("the screen's thread at 5000 feed frames a second", `${Math.round(best.busy * 100)} % busy`, '50 %')
    }
    // Below 5000 a loss doesn't end the loop, so the row for 5000 is always written and a higher
    // rate can still count. From 5000 on the first loss ends it.
    if (!lost(best.pictures)) most = best.frames
    else if (frames >= 5000) break
  }
  const judged = idle.pictures < fluent ? ` (the browser alone draws ${idle.pictures.toFixed(0)} pictures)` : ''
  tell('feed frames a second before pictures are lost', Math.round(most) + judged, '5000')

  const before = await heap(devtools)
  await run(2000, 30)
  tell('memory before and after half a minute of it', `${mb(before)}, ${mb(await heap(devtools))}`, 'the same')
  await page.context().close()
}

/** From the press of a key until there is a picture with it, while prices pour in. */
function watchKeys(): void {
  const times: number[] = []
  Object.assign(window, { keyTimes: times })
  const drawn = new MessageChannel()
  const pressed: number[] = []
  drawn.port1.addEventListener('message', () => {
    // Empties the list while reading it, so two keys pressed before one frame are both counted
    // once and the second message finds nothing.
    for (const time of pressed.splice(0)) times.push(performance.now() - time)
  })
  drawn.port1.start()
  addEventListener('keydown', event => {
    // The time at which the event arose, on the same clock as performance.now(). It includes how
    // long the key waited for a busy thread.
    pressed.push(event.timeStamp)
    requestAnimationFrame(() => drawn.port2.postMessage(0))
  })
}

async function typingAnOrder(): Promise<void> {
  const { page } = await visit()
  await page.addInitScript(watchKeys)
  await page.goto(`${sandbox.url}/#/pages/project/index/index?tab=trade`)
  await page.locator('#contractOrderMode ~ * input').first().click()
  await page.waitForTimeout(1000)

  async function type(frames: number): Promise<string> {
    // Empties the very array that watchKeys goes on filling. A new array on window would stay
    // empty.
    await page.evaluate('keyTimes.length = 0')
    // Not awaited here, so that the keys are pressed while the flood runs. With 0 frames there is
    // none, and awaiting the 0 further down does no harm.
    const flood = frames && client.steer('flood', { frames, seconds: 8 })
    await page.waitForTimeout(500)
    for (let press = 0; press < 40; press++) {
      // Types 9, 1, 2, 3 and then deletes four times, so the field is back where it was after
      // every eight presses.
      await page.keyboard.press(press % 8 < 4 ? String(press % 8 || 9) : 'Backspace')
      await page.waitForTimeout(100 + Math.random() * 20)
    }
    await flood
    const times = await page.evaluate<number[]>('keyTimes')
    return `${ms(median(times))}, at worst ${ms(Math.max(...times))}`
  }
  tell('a digit typed into an order, hardly any feed frames', await type(0), '32 ms')
  tell('a digit typed into an order, 5000 feed frames a second', await type(5000), '32 ms')
  await page.context().close()
}

await firstScreen()
tell(
  'first answer to a tap, processor slowed 4 times',
  ms(median([await firstAnswer(), await firstAnswer(), await firstAnswer()])),
  '1 s',
)
await coldTabs()
await openingPages()
await liveFeed()
await typingAnOrder()
console.table(rows)
await browser.close()
await Promise.all([sandbox.stop(), gallery.stop()])
