import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import type { World } from '../sandbox/frame/index.ts'

/** Moves the date that scripts read; timers run on as ever. It also runs as text, so it needs nothing around it. */
function moveDate(shift: number): void {
  const machine = Date.now
  Date.now = () => machine() + shift
  globalThis.Date = new Proxy(Date, {
    construct: (own, words, made) => Reflect.construct(own, words.length ? words : [Date.now()], made),
    apply: () => new Date().toString(),
  })
  if (!globalThis.Worker) return
  // A worker has a date of its own: it gets its script from where that is moved first.
  globalThis.Worker = class extends Worker {
    constructor(script: string | URL, options?: WorkerOptions) {
      super(String(script).replace('/assets/', `/files/workers/${shift},`), options)
    }
  }
}

function serveWorkers(world: World, dist: string): void {
  world.file('workers', name => {
    const [shift, file = ''] = name.split(',')
    const script = readFileSync(`${dist}/assets/${file}`, 'utf8')
    return { type: 'text/javascript', content: `(${moveDate})(${shift});${script}` }
  })
}

/** Lets everything that a browser context opens live in the time of a sandbox. */
export async function liveIn(world: World, page: Page, dist = 'dist'): Promise<void> {
  const now = world.clock.now()
  serveWorkers(world, dist)
  await page.context().addInitScript(moveDate, now - (await page.evaluate(() => Date.now())))
  // A clock that a test takes into its own hands starts from there too.
  const install = page.clock.install.bind(page.clock)
  page.clock.install = options => install({ time: now, ...options })
}
