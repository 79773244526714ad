/*
 * Checks what an operator's settings make of the app: the chat's page, the faults that stop a
 * build, the links to the web app and the guide. The page's HTML goes through serviceChat as in a
 * build, is parsed into a document apart, and the page's script is then run on it by hand. What
 * the script would tell the chat is read from its queue, what a customer sees from the document.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { findFaults, required, serviceChat } from './operator.ts'

const html = readFileSync('public/static/serve.html', 'utf8').replaceAll(/<link[^>]*>/g, '')
const code = readFileSync('public/static/serve.js', 'utf8')
const practice = readFileSync('sandbox/site/static/serve-practice.js', 'utf8')
const chat = { VITE_CHAT_SCRIPT: 'https://chat.example/entry.js', VITE_CHAT_ID: 'ab12' }

beforeEach(() => localStorage.clear())

/** Opens the chat's page and gives what it would tell the chat. */
function open(html: string, search: string, more = '') {
  const page = new DOMParser().parseFromString(html, 'text/html')
  // Scrolling is replaced by nothing, both for the lines already in the page and, below, for
  // elements that the script creates later.
  page.querySelectorAll('li').forEach(line => (line.scrollIntoView = () => {}))
  // Bound before the spy takes its place, or the mock would call itself without end.
  const createElement = page.createElement.bind(page)
  vi.spyOn(page, 'createElement').mockImplementation((name: string) =>
    Object.assign(createElement(name), { scrollIntoView: () => {} }),
  )
  // eslint-disable-next-line no-new-func
  const queue = new Function('document', 'location', `${code}; ${more}; return tell.a`)(page, { search }) as unknown[][]
  // Scripts in a parsed document don't run, so the code was run as a function whose parameters
  // stand in front of the global document and location. What is given as more runs in the same
  // scope, after it. Functions in the queue are reduced to their name, because they can't be
  // compared.
  return { page, told: queue.map(([name, value]) => (typeof value === 'function' ? [name] : [name, value])) }
}

// The list is compared as a whole, so a token from the address that slipped into any entry would
// fail here.
test('the chat is told who writes, with nothing that could be code, and in which language', () => {
  const { page, told } = open(serviceChat(html, chat), '?userName=Lin%20%3Cb%3E&uid=42&token=x')
  expect(told).toEqual([
    ['entId', 'ab12'],
    ['language', 'en'],
    ['showPanel', undefined],
    ['beforeCloseWindow'],
    ['metadata', { name: 'Lin &lt;b&gt;', email: '该用户未登录', comment: 'uid:42 (unverified)', user_language: 'en' }],
  ])
  expect([...page.scripts].map(({ src }) => src)).toContain('https://chat.example/entry.js')
  expect(page.querySelector('form')).toBeNull()
})

test.each([
  ['zh', 'zh', 4],
  ['zhhant', 'en', 5],
])('%s speaks %s there', (language, spoken, count) => {
  const { told } = open(serviceChat(html, chat), `?language=${language}`)
  // The metadata must be the last entry, as in the test above.
  expect([told.length, (told.at(-1)![1] as { user_language: string }).user_language]).toEqual([count, spoken])
})

test('only the chat’s own origin may be loaded', () => {
  const policy = /Security-Policy" content="([^"]*)"/.exec(serviceChat(html, chat))![1]!
  // The same origin stands in many directives, hence the sets. The wss address comes from
  // replacing http at the start of https with ws.
  expect(new Set(policy.match(/\w+:\/\/[^\s;]+/g))).toEqual(new Set(['https://chat.example', 'wss://chat.example']))
})

test('where the chat is blocked its page says so, and where to write', () => {
  const { page } = open(serviceChat(html, { ...chat, VITE_SUPPORT_EMAIL: 'help@example.org' }), '')
  // The chat's script isn't fetched in a parsed document, so its failure is played by an event.
  page.querySelector('script[src^="https:"]')!.dispatchEvent(new Event('error'))
  expect(page.querySelector('ol')!.textContent).toMatch(/^The chat can't be opened\..*help@example\.org$/s)
})

test('without a chat a platform names its mailbox, and a practice platform says that nobody reads', () => {
  const real = open(serviceChat(html, { VITE_SUPPORT_EMAIL: 'help@example.org' }), '')
  expect(real.page.querySelector('ol')!.textContent).toContain('help@example.org')
  expect(real.page.querySelector('form')).toBeNull()
  // The page is taken as it lies in the folder, without serviceChat, and the practice script runs
  // after the page's own.
  const played = open(html, '?userName=Lin', practice)
  expect(played.page.querySelector('ol')!.textContent).toMatch(/no customer service.*Lin/s)
  expect(played.page.querySelector('form')).not.toBeNull()
})

const whole = Object.fromEntries(
  required.map(name => [name, `https://${name.toLowerCase().replaceAll('_', '-')}.example`]),
)

// An empty setting counts as missing and isn't checked further. The address with a port matters
// because URL would parse it, taking cdn.example for a scheme, so the two slashes are asked for as
// well.
test.each([
  [{}, []],
  [{ VITE_SLIDE_SCRIPT: '' }, ['VITE_SLIDE_SCRIPT is missing']],
  [{ VITE_API_ORIGIN: 'https://api.example/v1' }, ['VITE_API_ORIGIN is no origin']],
  [{ VITE_WEB_ORIGIN: 'http://plain.example' }, ['VITE_WEB_ORIGIN needs https']],
  [{ VITE_WEB_APP_URL: `${whole.VITE_CHECKS_ORIGIN}/h5` }, ['VITE_CHECKS_ORIGIN must hold nothing else']],
  [{ VITE_SLIDE_SCRIPT: 'cdn.example:8443/slide.js' }, ['VITE_SLIDE_SCRIPT is no whole address']],
  [{ VITE_VERIFICATION_SCRIPT: '//cdn.example/check.js' }, ['VITE_VERIFICATION_SCRIPT is no whole address']],
  [{ ...chat, VITE_CHAT_SCRIPT: 'chat.example/entry.js' }, ['VITE_CHAT_SCRIPT is no whole address']],
  [{ VITE_GOOGLE_PLAY: 'market://details?id=a', VITE_TELEGRAM_GROUP: 'tg://resolve?domain=a' }, []],
  [{ VITE_CHAT_SCRIPT: 'https://chat.example/entry.js' }, ['belong together']],
])('a platform’s settings with %j are refused for %j', (changes, faults) => {
  const found = findFaults({ ...whole, ...changes })
  // The exact number is checked too, so that one mistake isn't reported twice under different
  // names.
  expect(found).toHaveLength(faults.length)
  faults.forEach((fault, index) => expect(found[index]).toContain(fault))
})

test.each([
  ['https://app.example/h5/', 'https://app.example/h5'],
  ['', `${location.origin}/h5`],
])('links to the web app whose address is set to %j begin with %s', async (address, start) => {
  vi.stubEnv('VITE_WEB_APP_URL', address)
  // The address is read when config.ts loads. Without the reset the second row would get the
  // module of the first, with the old address.
  vi.resetModules()
  const { globalData } = await import('../src/config.ts')
  vi.unstubAllEnvs()
  expect(globalData.url).toBe(start)
})

/**
 * Sorted and without repeats, so order and frequency don't matter. The bare prefix VITE_ isn't
 * taken for a name.
 */
const namesIn = (text: string) => [...new Set(text.match(/VITE_[A-Z0-9_]+/g))].toSorted()

test('operators read of every setting, and of no other', () => {
  const guide = readFileSync('OPERATORS.md', 'utf8')
  // Names are looked for in the plain text, so one that stands in a comment counts as well.
  const read = ['src/config.ts', 'scripts/operator.ts'].map(file => readFileSync(file, 'utf8')).join()
  expect(namesIn(guide)).toEqual(namesIn(read))
  // What comes before this heading must name the required settings and no others, so the heading's
  // wording has to stay the same in the guide.
  const [needed = ''] = guide.split('### What may be left out')
  expect(namesIn(needed)).toEqual(required.toSorted())
})
