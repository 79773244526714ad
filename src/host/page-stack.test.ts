/*
 * Runs the page stack in a mounted Vue app and checks the order in which pages load, show, hide
 * and go. Test pages write their events into one shared array; go() takes a step, waits for Vue
 * and returns the lines written since the last reading. The stack of pages is shared by the tests
 * as well, so the setup defines the pages anew and relaunches home before each of them.
 */
import { type App, createApp, defineComponent, h, nextTick, onScopeDispose, onUnmounted } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { appEvents, hideApp, showApp } from './lifecycle'
import { onBackPress, onPageHide, onPageReady, onPageShow, onPageUnload, onPullDown, usePage } from './page'
import { type PageWindow, pages } from './pages'
import PageStack from './PageStack.vue'

const told: string[] = []
/**
 * Reading empties the list, so each expectation sees only what came after the one before.
 */
const heard = () => told.splice(0)

/** A page that writes down what happens to it. */
function createPage(name: string) {
  return defineComponent(() => {
    const { options } = usePage()
    // The option n tells two pages of the same path apart: a?n=1 writes as a1.
    const id = `${name}${options.n ?? ''}`
    const tell = (event: string) => () => void told.push(`${id} ${event}`)
    onPageShow(tell('show'))
    onPageReady(tell('ready'))
    onPageHide(tell('hide'))
    onPageUnload(tell('unload'))
    // Comes when Vue disposes of the component, which is later than unload: that is called while
    // the stack changes, before Vue renders again.
    onScopeDispose(tell('end'))
    // Written during setup, so it marks the moment the component is created, not when its code is
    // asked for.
    told.push(`${id} load`)
    return () => h('p', id)
  })
}

const page = (path: string, window?: PageWindow) => ({
  path,
  window,
  component: async () => ({ default: createPage(path) }),
})

const Plain = defineComponent(() => () => h('i'))
const Failed = defineComponent({
  emits: ['retry'],
  setup:
    (_, { emit }) =>
    () =>
      h('button', { onClick: () => emit('retry') }),
})

let app: App
let root: HTMLElement

/**
 * Fetching a page's code, rendering it and mounting it take several turns of the microtask queue,
 * so a single tick would be too short.
 */
async function settle() {
  for (let round = 0; round < 5; round++) await nextTick()
}

async function go(step: () => unknown) {
  step()
  await settle()
  return heard()
}

beforeEach(async () => {
  pages.define([page('home'), page('a'), page('b')], 'home')
  // Drops whatever pages the last test left open.
  pages.relaunch('home')
  app = createApp(PageStack, { loading: Plain, failed: Failed, missing: Plain, bar: Plain })
  root = document.createElement('div')
  app.mount(root)
  await settle()
  // Throws away the events of this start and those of the last app's unmounting.
  heard()
})
afterEach(() => app.unmount())

test('the old page hides before the new one loads, shows and is ready', async () => {
  expect(await go(() => pages.open('a?n=1'))).toEqual(['home hide', 'a1 load', 'a1 show', 'a1 ready'])
  expect(await go(() => pages.open('a?n=2'))).toEqual(['a1 hide', 'a2 load', 'a2 show', 'a2 ready'])
  // The first three are called within back() itself; a2 ends only when Vue renders the shorter
  // stack. a1 is not ready a second time, because its component stayed alive.
  expect(await go(() => pages.back())).toEqual(['a2 hide', 'a2 unload', 'a1 show', 'a2 end'])
  // Here b shows last, since its code has to arrive and mount first.
  expect(await go(() => pages.redirect('b'))).toEqual(['a1 hide', 'a1 unload', 'a1 end', 'b load', 'b show', 'b ready'])
})

test('a relaunch unloads every page, top first', async () => {
  await go(() => (pages.open('a'), pages.open('b')))
  const events = await go(() => pages.relaunch('home'))
  expect(events.filter(event => event.endsWith('unload'))).toEqual(['b unload', 'a unload', 'home unload'])
  // Only the number of ends is checked, not their order.
  expect(events.filter(event => event.endsWith('end'))).toHaveLength(3)
  expect(events.slice(-3)).toEqual(['home load', 'home show', 'home ready'])
})

test('options are decoded once, and an absent one is missing', async () => {
  const record = { rate: '5%|+1', name: '张 & "李"=?' }
  // %2525 decoded once gives %25; a second pass would make it a bare %. The value of bad is a
  // broken escape on which decodeURIComponent throws, so the raw text is kept.
  pages.open(`a?record=${encodeURIComponent(JSON.stringify(record))}&twice=%2525&bad=%E0%A4%A&empty=`)
  const { options } = pages.top()!
  expect(JSON.parse(options.record!)).toEqual(record)
  expect(options).toMatchObject({ twice: '%25', bad: '%E0%A4%A', empty: '' })
  expect('other' in options).toBe(false)
})

// The path is looked up before anything hides, so a refused address causes no event.
test('an unknown page leaves the open one as it is', async () => {
  expect(await go(() => expect(pages.open('nowhere')).toBe(false))).toEqual([])
  expect(pages.top()?.path).toBe('home')
})

test('a page whose code comes late shows when it is there and on top', async () => {
  type Code = { default: ReturnType<typeof createPage> }
  // Lets the test decide when the code arrives; it is set once the page has mounted and asked for
  // its component.
  let arrive!: (code: Code) => void
  const component = () => new Promise<Code>(resolve => (arrive = resolve))
  pages.define([page('home'), { path: 'late', component }, page('b')], 'home')
  await go(() => pages.open('late'))
  await go(() => pages.open('b'))
  // The component mounts beneath b, so it loads but does not show until b is closed.
  expect(await go(() => arrive({ default: createPage('late') }))).toEqual(['late load'])
  expect(await go(() => pages.back())).toEqual(['b hide', 'b unload', 'late show', 'late ready', 'b end'])
})

test('code that could not be had can be asked for again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const component = vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue({ default: createPage('a') })
  pages.define([page('home'), { path: 'a', component }], 'home')
  // The failed filler stands there now and writes nothing, so only home's hiding is seen.
  expect(await go(() => pages.open('a'))).toEqual(['home hide'])
  const button = root.querySelector('button') as HTMLElement
  expect(await go(() => button.click())).toEqual(['a load', 'a show', 'a ready'])
})

test.each([
  ['stays as it is while the line is down', () => Promise.reject(new TypeError('offline')), 0],
  ['is loaded anew when its server no longer has the code', async () => new Response(''), 1],
])('the app %s', async (_, fetch, reloads) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', fetch)
  const reload = vi.spyOn(location, 'reload').mockReturnValue()
  const component = () => Promise.reject(new Error('not to be had'))
  pages.define([page('home'), { path: 'a', component }], 'home')
  await go(() => pages.open('a'))
  // Two taps while the line is down, which also tries the button again after a failed retry; one
  // tap where a reload is expected.
  for (let tap = 0; tap < 2 - reloads; tap++) await go(() => root.querySelector('button')?.click())
  // Polled, because the request that follows a failed retry may take longer than settle() waits.
  await expect.poll(() => reload).toHaveBeenCalledTimes(reloads)
  vi.unstubAllGlobals()
  reload.mockRestore()
})

test('the page is asked before it is left, and told who asks', async () => {
  const asked: string[] = []
  const Guarded = defineComponent(() => {
    // Answers true for the key and the bar, which keeps the page open, and false for the app's own
    // code, which lets it close.
    onBackPress(source => (asked.push(source), source !== 'code'))
    return () => h('p')
  })
  pages.define([page('home'), { path: 'guarded', component: async () => ({ default: Guarded }) }], 'home')
  await go(() => pages.open('guarded'))
  pages.back(1, 'key')
  pages.back(1, 'bar')
  expect(pages.top()?.path).toBe('guarded')
  pages.back()
  expect(pages.top()?.path).toBe('home')
  expect(asked).toEqual(['key', 'bar', 'code'])
})

test('a lone page goes back to the entry page, which only the key leaves', async () => {
  const left = vi.fn()
  const stop = pages.onLeave(left)
  pages.relaunch('a')
  // The count reaches past the only page, and that is not the entry page, so home takes its place.
  pages.back(3)
  expect(pages.stack.map(({ path }) => path)).toEqual(['home'])
  // On the entry page, going back from code or from the bar does nothing.
  pages.back()
  pages.back(1, 'bar')
  expect(left).not.toHaveBeenCalled()
  pages.back(1, 'key')
  expect(left).toHaveBeenCalledOnce()
  stop()
})

test('the page hides before the app and shows after it', async () => {
  const stops = [appEvents.onShow(() => told.push('app show')), appEvents.onHide(() => told.push('app hide'))]
  expect(await go(hideApp)).toEqual(['home hide', 'app hide'])
  // A page opened in the background loads but does not show, and home, already hidden, does not
  // hide twice.
  expect(await go(() => pages.open('a'))).toEqual(['a load'])
  expect(await go(showApp)).toEqual(['app show', 'a show', 'a ready'])
  for (const stop of stops) stop()
})

test('a page that fails while it hides can still be left', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const Broken = defineComponent(() => {
    onPageHide(() => {
      throw new Error('broken')
    })
    onUnmounted(() => told.push('gone'))
    return () => h('p')
  })
  pages.define([page('home'), { path: 'broken', component: async () => ({ default: Broken }) }], 'home')
  await go(() => pages.open('broken'))
  // Hiding comes before the page is taken off the stack, so an error that got out of it would
  // leave the page open.
  expect(await go(() => pages.back())).toEqual(['home show', 'gone'])
})

test('pulling down calls the page and keeps the mark until it is done', async () => {
  let finish = () => {}
  const Pulled = defineComponent(() => {
    // The promise stays open until the test calls finish, so the refresh can be caught halfway.
    onPullDown(() => new Promise<void>(resolve => (finish = resolve)))
    return () => h('p')
  })
  const component = async () => ({ default: Pulled })
  pages.define([page('home'), { path: 'pulled', component, window: { pullDown: '#ff82a3' } }], 'home')
  await go(() => pages.open('pulled'))
  const scroller = root.querySelector('.layer:last-child .scroller')
  const touch = (type: string, clientY: number) =>
    scroller?.dispatchEvent(Object.assign(new Event(type), { touches: [{ clientY }] }))
  const mark = () => root.querySelector<HTMLElement>('.mark')?.style.display
  touch('touchstart', 10)
  touch('touchmove', 200)
  touch('touchend', 200)
  await settle()
  // An empty display means that the mark is visible while the page's promise is pending.
  expect(mark()).toBe('')
  finish()
  await settle()
  expect(mark()).toBe('none')
})
