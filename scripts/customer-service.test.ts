/*
 * Checks the customer service page as its visitors get it. `open` fills the shipped HTML through
 * `serviceChat`, runs the page's own script against the parsed document and returns what that
 * script queued for the chat. The tests then compare the queue, the form and the text of the page,
 * while those on the policy and on refused settings call `serviceChat` directly.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { serviceChat } from './customer-service.ts'

/**
 * Both paths are relative, so the tests have to run from the project's root.
 */
const html = readFileSync('public/static/serve.html', 'utf8').replaceAll(/<link[^>]*>/g, '')
const code = readFileSync('public/static/serve.js', 'utf8')
const chat = { VITE_CHAT_SCRIPT: 'https://chat.example/entry.js', VITE_CHAT_ID: 'ab12' }

beforeEach(() => localStorage.clear())

/** Opens the chat's page as a build with these settings has it, and gives what it would tell the chat. */
function open(settings: Record<string, string>, search: string) {
  const page = new DOMParser().parseFromString(serviceChat(html, settings), 'text/html')
  // Lines already in the page get an empty `scrollIntoView` here, and elements that the script
  // creates later get theirs from the spy below.
  page.querySelectorAll('li').forEach(line => (line.scrollIntoView = () => {}))
  // Bound before the spy takes its place: the mock calls the real method, and would call itself
  // without end if it looked it up on the page.
  const createElement = page.createElement.bind(page)
  vi.spyOn(page, 'createElement').mockImplementation((name: string) =>
    Object.assign(createElement(name), { scrollIntoView: () => {} }),
  )
  // eslint-disable-next-line no-new-func
  const queue = new Function('document', 'location', `${code}; return tell.a`)(page, { search }) as unknown[][]
  // A function can't be compared by value, so such a call keeps its name alone, as
  // `beforeCloseWindow` does in the first test.
  return { page, told: queue.map(([name, value]) => (typeof value === 'function' ? [name] : [name, value])) }
}

test('the chat is told who writes, with nothing that could be code, and in which language', () => {
  const { page, told } = open(chat, '?userName=Lin%20%3Cb%3E&uid=42&token=x')
  expect(told).toEqual([
    ['entId', 'ab12'],
    ['language', 'en'],
    ['showPanel', undefined],
    ['beforeCloseWindow'],
    ['metadata', { name: 'Lin &lt;b&gt;', email: '该用户未登录', comment: 'uid:42 (unverified)', user_language: 'en' }],
  ])
  expect([...page.scripts].map(({ src }) => src)).toContain('https://chat.example/entry.js')
  expect(page.querySelector('form')!.hidden).toBe(true)
})

// The count is the number of calls in the queue: Chinese takes one fewer than the five of English,
// and `zhhant` is served in English.
test.each([
  ['zh', 'zh', 4],
  ['zhhant', 'en', 5],
])('%s speaks %s there', (language, spoken, count) => {
  const { told } = open(chat, `?language=${language}`)
  expect([told.length, (told.at(-1)![1] as { user_language: string }).user_language]).toEqual([count, spoken])
})

test('only the chat’s own origin may be loaded', () => {
  const policy = /Security-Policy" content="([^"]*)"/.exec(serviceChat(html, chat))![1]!
  // The set holds each origin once, however many directives repeat it, and shows that the path
  // `/entry.js` is cut off.
  expect(new Set(policy.match(/\w+:\/\/[^\s;]+/g))).toEqual(new Set(['https://chat.example', 'wss://chat.example']))
  expect(() => serviceChat(html, { VITE_CHAT_SCRIPT: 'https://chat.example/entry.js' })).toThrow('belong together')
})

test('without a chat a platform names its mailbox, and a practice platform says that nobody reads', () => {
  const real = open({ VITE_API_ORIGIN: 'https://api.example', VITE_SUPPORT_EMAIL: 'help@example.org' }, '')
  expect(real.page.querySelector('ol')!.textContent).toContain('help@example.org')
  expect(real.page.querySelector('form')!.hidden).toBe(true)
  // Nobody in trouble is sent to an address that belongs to no one.
  expect(() => serviceChat(html, { VITE_API_ORIGIN: 'https://api.example' })).toThrow('VITE_SUPPORT_EMAIL')
  // With no API origin the platform counts as practice, so a missing mailbox throws nothing. The
  // `s` flag lets the match run across line breaks.
  const practice = open({}, '?userName=Lin')
  expect(practice.page.querySelector('ol')!.textContent).toMatch(/no customer service.*Lin/s)
  expect(practice.page.querySelector('form')!.hidden).toBe(false)
})
