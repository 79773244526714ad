import { type Component, shallowReactive, shallowRef } from 'vue'
import { createHook } from './hooks'

export type PageOptions = Record<string, string>

export interface PageWindow {
  /** The host draws a navigation bar with this caption. */
  bar?: string
  /** Pulling the page down refreshes it; the colour of the indicator. */
  pullDown?: string
  scroll?: false
  bounce?: false
  swipeBack?: false
}

export interface PageDefinition {
  path: string
  component?: () => Promise<{ default: Component }>
  window?: PageWindow
}

/** Who asks to go back: the phone's key or gesture, the bar's button, or the app's own code. */
export type BackSource = 'key' | 'bar' | 'code'

export type OpenPage = ReturnType<typeof createPage>

let opened = 0

function createPage(definition: PageDefinition, options: PageOptions) {
  const events = {
    show: createHook(),
    hide: createHook(),
    ready: createHook(),
    unload: createHook(),
    back: createHook<[BackSource]>(),
    pullDown: createHook(),
  }
  let isMounted = false
  let isShown = false
  let wasShown = false
  return {
    id: ++opened,
    path: definition.path,
    definition,
    options,
    events,
    caption: shallowRef(definition.window?.bar ?? ''),
    get isShown() {
      return isShown
    },
    get isMounted() {
      return isMounted
    },
    /** The user looks at it, or would if the app were on screen. */
    get isOnTop(): boolean {
      return pages.top()?.id === this.id
    },
    /** Called whenever the page comes to the top; one whose code is still on its way shows once that is there. */
    show() {
      if (isShown || !isMounted) return
      isShown = true
      events.show.call()
      if (!wasShown) events.ready.call()
      wasShown = true
    },
    hide() {
      if (!isShown) return
      isShown = false
      events.hide.call()
    },
    /** Called when its component stands, which may be after another page was opened over it. */
    mounted() {
      isMounted = true
      if (this.isOnTop && !pages.inBackground) this.show()
    },
  }
}

const stack = shallowReactive<OpenPage[]>([])
const definitions = new Map<string, PageDefinition>()
let entry = ''

/** A page's address in its parts; the options are decoded once. */
export function parseAddress(address: string): { path: string; options: PageOptions } {
  const [path = '', query = ''] = address.replace(/^\//, '').split(/\?(.*)/s)
  const options: PageOptions = {}
  for (const pair of query.split('&').filter(Boolean)) {
    const [key = '', value = ''] = pair.split(/=(.*)/s)
    options[decode(key)] = decode(value)
  }
  return { path, options }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

export type Motion = 'forward' | 'back' | 'none'

/** The old page hides, pages that go are unloaded from the top, then the new top shows. */
function change(motion: Motion, keep: number, address?: string): boolean {
  const { path, options } = parseAddress(address ?? '')
  const definition = definitions.get(path)
  if (address !== undefined && !definition) return false
  pages.top()?.hide()
  for (const page of stack.slice(keep).toReversed()) page.events.unload.call()
  currentMotion.value = motion
  stack.splice(keep, stack.length, ...(definition ? [createPage(definition, options)] : []))
  if (!pages.inBackground) pages.top()?.show()
  changed.call()
  return true
}

const currentMotion = shallowRef<Motion>('none')
const changed = createHook()
const left = createHook()

/** The stack of open pages. Pages beneath the top stay alive with their state. */
export const pages = {
  stack: stack as readonly OpenPage[],
  inBackground: false,
  /** How the last change of page is to be seen. */
  motion: currentMotion as Readonly<typeof currentMotion>,
  onChange: changed.add,
  /** Asked before the page is: by whatever lies over all pages. */
  backOverPages: createHook<[BackSource]>(),
  /** The phone's back key was pressed on the entry page. */
  onLeave: left.add,

  define(list: PageDefinition[], entryPath: string) {
    entry = entryPath
    definitions.clear()
    for (const definition of list) definitions.set(definition.path, definition)
  },
  has: (path: string) => definitions.has(path.replace(/^\//, '').split('?')[0] ?? ''),
  top: (): OpenPage | undefined => stack.at(-1),

  open: (address: string) => change('forward', stack.length, address),
  redirect: (address: string) => change('none', Math.max(0, stack.length - 1), address),
  relaunch: (address: string) => change('none', 0, address),

  /** The page on top is asked first. A lone page goes back to the entry page, which the back key leaves for good. */
  back(count = 1, source: BackSource = 'code') {
    const top = pages.top()
    if (!top || count < 1 || pages.backOverPages.ask(source) || top.events.back.ask(source)) return
    if (stack.length === 1 && top.path === entry) {
      if (source === 'key') left.call()
    } else pages.close(count)
  },
  /** Goes back without asking the page. Past the lowest page lies the entry page. */
  close(count = 1) {
    if (count < stack.length) change('back', stack.length - count)
    else if (stack[0]?.path !== entry) change('back', 0, entry)
    else if (stack.length > 1) change('back', 1)
  },
  /** Closes what lies beneath the page on top, or some of it. */
  closeBeneath(isMeant: (page: OpenPage) => boolean = () => true) {
    const closing = stack.slice(0, -1).filter(isMeant)
    for (const page of closing.toReversed()) page.events.unload.call()
    currentMotion.value = 'none'
    stack.splice(0, stack.length, ...stack.filter(page => !closing.includes(page)))
  },
}
