/*
 * Runs one screen in a real page stack, once inside a tab pane and once as a page, and compares
 * the order in which its hooks are called. The hooks write to `told`, which `heard` reads. The
 * pane's hooks are called by hand, as a container would do.
 */
import { createApp, defineComponent, h, nextTick, ref, type Ref } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { onBackPress, onPageReady } from '@/host/page'
import { pages } from '@/host/pages'
import PageStack from '@/host/PageStack.vue'
import { onTab, type TabLifecycle } from '@/host/tab'
import TabPane from './TabPane.vue'

const told: string[] = []
/**
 * Empties the log while reading it, so each expectation sees just what came since the last.
 */
const heard = () => told.splice(0)
const values = (parameters: object) => Object.values(parameters).join()

/** A screen that stands in a tab and on a page of its own, as many do. */
const Screen = defineComponent({
  props: { embedded: Boolean },
  setup(props) {
    onTab({
      handlePageLoad: parameters => told.push(`load ${values(parameters)}`),
      handlePageShow: parameters => told.push(`show ${values(parameters)}`),
      handlePageHide: () => told.push('hide'),
    })
    onPageReady(() => told.push('ready'))
    // `push` returns the new length, at least 1, so the handler gives true.
    onBackPress(() => told.push('back') > 0)
    return () => h('p', props.embedded ? 'in a tab' : 'on a page')
  },
})
const screen = async () => ({ default: Screen })

let pane: Ref<TabLifecycle | undefined>
const Container = defineComponent(
  () => () => h(TabPane, { ref: pane, shown: true, tab: { load: screen, props: { embedded: true } } }),
)

const Filler = defineComponent(() => () => h('i'))
const app = () => createApp(PageStack, { loading: Filler, failed: Filler, missing: Filler, bar: Filler })
let running: ReturnType<typeof app>

async function settle(): Promise<void> {
  // The lazy screen needs several turns to load and render; a fixed number of ticks waits for it
  // without timers.
  for (let round = 0; round < 8; round++) await nextTick()
}

beforeEach(async () => {
  pane = ref()
  pages.define(
    [
      { path: 'container', component: async () => ({ default: Container }) },
      { path: 'alone', component: screen },
    ],
    'container',
  )
  running = app()
  // Gives each key back as its text, so no messages are needed.
  running.config.globalProperties.$t = key => key
  running.mount(document.createElement('div'))
})
afterEach(() => running.unmount())

test('a tab is a page to the screen in it, and is told what it was opened with once its code is there', async () => {
  pages.relaunch('container')
  // Two turns bring up the container but not yet the screen in its pane, as the empty log shows.
  // The pane has to keep the parameters until then.
  await nextTick()
  await nextTick()
  pane.value?.handlePageLoad?.({ market: 'HK' })
  pane.value?.handlePageShow?.({ market: 'HK' })
  expect(heard()).toEqual([])
  await settle()
  // In a tab, ready comes between load and show; on a page of its own it comes last.
  expect(heard()).toEqual(['load HK', 'ready', 'show HK'])

  pages.back(1, 'key')
  pane.value?.handlePageHide?.()
  // After the hide, a back press no longer reaches the screen: 'back' is logged once for two
  // presses.
  pages.back(1, 'key')
  expect(heard()).toEqual(['back', 'hide'])
})

test('the same screen on a page of its own is called by that page', async () => {
  pages.relaunch('alone?market=HK')
  await settle()
  expect(heard()).toEqual(['load HK', 'show HK', 'ready'])
})
