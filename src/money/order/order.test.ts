import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { h, provide, type Ref, ref } from 'vue'
import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentToast, hideToast } from '@/host/toast'
import { ordersUnderWay } from '@/kit/renewal'
import { defineRoutes } from '@/router/router'
import { followExpiredLogin } from '@/store/expired-login'
import { endSession, expireSession, sessionEnd, startSession } from '@/store/session-life'
import { mount } from '../../../scripts/mount'
import { useOrder } from './order'
import { afterOrders } from './sending'
import { lostOrders, unanswered } from './unanswered'

type Answer = ApiResponse<string> | undefined

const order = { amount: '250', address: 'TQn9' }
const accepted = { code: 200, msg: '', result: '77' }
const refusal = { code: 50000, msg: 'Not enough money', result: '' }

const about = ({ amount }: typeof order) => ({ rows: [{ label: 'Amount', value: amount }] })

let answers: ((answer: Answer) => void)[]
const send = vi.fn<(confirmed: typeof order, secret: string, options: RequestOptions) => Promise<Answer>>()
const done = vi.fn<(result: string) => void>()
const refused = vi.fn<(answer: ApiResponse<string>) => void>()

/** Opens a page above the others, on which an order can be confirmed. */
function openPage(sheet?: Ref<boolean>) {
  pages.open('/confirm')
  const page = pages.top()!
  let form!: ReturnType<typeof useOrder<typeof order, string>>
  const content = { setup: () => ((form = useOrder({ about, send, done, refused, sheet })), () => null) }
  const { unmount } = mount(() => h({ setup: () => (provide(pageKey, page), () => h(content)) }))
  page.mounted()
  return { form, unmount }
}

async function answer(given: Answer): Promise<void> {
  answers.shift()?.(given)
  await new Promise(resolve => void setTimeout(resolve))
}

beforeEach(() => {
  defineRoutes(
    ['home', 'confirm'].map(name => ({ path: name, name })),
    'home',
  )
  pages.relaunch('/home')
  // Forgets what the test before this one left on its way.
  sessionEnd.call()
  answers = []
  done.mockReset()
  refused.mockReset()
  send.mockReset().mockImplementation(() => new Promise(resolve => answers.push(resolve)))
})

test('what was confirmed is sent once, whatever the form and the fingers do meanwhile', async () => {
  const { form } = openPage()
  const typed = { ...order }
  form.confirm(typed)
  typed.amount = '9999'
  void form.send('first')
  void form.send('second')
  form.confirm(typed)
  await answer(accepted)
  expect(send).toHaveBeenCalledExactlyOnceWith(order, 'first', expect.anything())
  expect(done).toHaveBeenCalledExactlyOnceWith('77', order)
})

test('a page that fails to show an order that was carried out never asks for it again', async () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {})
  done.mockImplementation(() => {
    throw new Error('nothing to show')
  })
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  await answer(accepted)
  form.confirm(order)
  expect([form.isUnknown.value, form.isConfirming.value]).toEqual([true, false])
  complaint.mockRestore()
})

test('the same order from another page joins the one that has no answer yet', async () => {
  const pagesOfOrder = [openPage(), openPage()]
  for (const { form } of pagesOfOrder) {
    form.confirm(order)
    void form.send('secret')
  }
  await answer(accepted)
  expect([send.mock.calls.length, done.mock.calls.length]).toEqual([1, 1])
})

test('the same again joins the order until its user has read that nobody knows, and then it is another one', async () => {
  vi.useFakeTimers()
  const [first, second] = [openPage().form, openPage().form]
  const order250 = (form: typeof first) => {
    form.confirm(order)
    void form.send()
  }
  order250(first)
  await vi.advanceTimersByTimeAsync(9000)
  order250(second)
  expect(send).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(10_000)
  expect([first.isUnknown.value, second.isUnknown.value]).toEqual([true, true])

  second.leaveUnknown()
  order250(second)
  expect(send).toHaveBeenCalledTimes(2)
  // Who leaves the notice of the first order doesn't let go of the second one.
  first.leaveUnknown()
  order250(first)
  expect(send).toHaveBeenCalledTimes(2)

  // The late answer to the first order says nothing about the second.
  answers[0]!({ ...accepted, result: 'first' })
  await vi.advanceTimersByTimeAsync(1)
  expect([second.isSending.value, done.mock.calls]).toEqual([true, []])
  answers[1]!({ ...accepted, result: 'second' })
  await vi.advanceTimersByTimeAsync(1)
  expect(done.mock.calls).toEqual([['second', order]])
  vi.useRealTimers()
})

test('without an answer nothing is sent again; after a refusal the user can confirm anew', async () => {
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  await answer(refusal)
  expect(refused).toHaveBeenCalledExactlyOnceWith(refusal, order)
  void form.send()
  form.confirm(order)
  void form.send()
  await answer(undefined)
  form.confirm(order)
  void form.send()
  expect([send.mock.calls.length, form.isUnknown.value, done.mock.calls.length]).toEqual([2, true, 0])
})

test('who goes back while it is sent reads that nobody knows, and no further step of it is sent', () => {
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  const steps = send.mock.lastCall?.[2].signal
  expect(steps?.aborted).toBe(false)
  pages.back()
  expect([form.isUnknown.value, steps?.aborted]).toEqual([true, true])
})

test('what can be spent stands still while it is sent, and no longer once its user has left the notice', async () => {
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  pages.back()
  expect([form.isUnknown.value, ordersUnderWay.size]).toEqual([true, 1])
  form.leaveUnknown()
  await vi.waitFor(() => expect(ordersUnderWay.size).toBe(0))
})

test('a page that the user has left sends nothing any more', () => {
  const { form, unmount } = openPage()
  form.confirm(order)
  unmount()
  void form.send('a check that was passed later')
  expect(send).not.toHaveBeenCalled()
})

test('who has read that the outcome is unknown can order anew, and a late answer to the first order changes nothing', async () => {
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  await answer(undefined)
  form.leaveUnknown()
  expect([form.isUnknown.value, form.order.value]).toEqual([false, undefined])

  vi.useFakeTimers()
  form.confirm({ ...order, amount: '1' })
  void form.send()
  vi.advanceTimersByTime(10_000)
  vi.useRealTimers()
  expect(form.isUnknown.value).toBe(true)
  form.leaveUnknown()
  form.confirm({ ...order, amount: '2' })
  void form.send()
  await answer(accepted)
  expect([form.isSending.value, done.mock.calls]).toEqual([true, []])
})

const keptOrders = () => storage.get<{ time: number }[]>('unansweredOrders')

/** What the app tells when it starts a while later, by whoever is signed in then. */
function lostFor(uid: string, later = 10_000) {
  storage.set('uid', uid)
  storage.set(
    'unansweredOrders',
    keptOrders()?.map(order => ({ ...order, time: order.time - later })),
  )
  unanswered.findLost()
  return lostOrders.value.map(({ rows }) => rows[0]?.value)
}

test('an order that the end of the app cut off is told to its own user at the next start, without its secrets', async () => {
  storage.set('token', 'a login')
  storage.set('uid', 'lin')
  const { form, unmount } = openPage()
  form.confirm(order)
  void form.send('the PIN')
  expect(lostFor('lin')).toEqual([])
  expect(JSON.stringify(storage.get('unansweredOrders'))).not.toContain('the PIN')

  // The end of a run closes every page.
  unmount()
  expect([lostFor('mara'), lostFor('lin')]).toEqual([[], ['250']])
  await answer(undefined)
  expect(lostFor('lin')).toEqual(['250'])
  unanswered.forget(lostOrders.value[0]!.id)
  expect(lostFor('lin')).toEqual([])
})

/** Gives what closes the page that sends it. */
function sendAsLin(): () => void {
  storage.set('token', 'a login')
  storage.set('uid', 'lin')
  unanswered.followOtherTabs()
  const { form, unmount } = openPage()
  form.confirm(order)
  void form.send()
  return unmount
}

test('what another tab may still be sending is not lost, nor what it has an answer to', async () => {
  const unmount = sendAsLin()
  unmount()
  expect([lostFor('lin', 0), lostFor('lin')]).toEqual([[], ['250']])
  storage.remove('unansweredOrders')
  dispatchEvent(new StorageEvent('storage', { key: 'unansweredOrders' }))
  expect(lostOrders.value).toEqual([])
})

test('who loads the page anew while an order is under way reads at once that nobody knows, before sending it again', async () => {
  const unmount = sendAsLin()
  dispatchEvent(new Event('pagehide'))
  unmount()
  expect(lostFor('lin', 0)).toEqual(['250'])
})

test.each([['text'], [{}], [[null, 7, { rows: [null] }]]])('a damaged list of lost orders is none: %j', kept => {
  storage.set('token', 'a login')
  storage.set('unansweredOrders', kept)
  unanswered.findLost()
  expect(lostOrders.value).toEqual([])
})

test('who signs in next reads nothing of an order under way, and its owner is told when they are back', async () => {
  setActivePinia(createPinia())
  const signIn = (uid: string) => startSession(`head.${btoa(JSON.stringify({ uid }))}.`)
  signIn('lin')
  // Such as a screen for trading, which needs no login.
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  endSession()
  expect([form.isSending.value, form.summary.value]).toEqual([false, undefined])
  signIn('mara')
  await answer(accepted)
  expect([form.isUnknown.value, done.mock.calls, lostFor('mara')]).toEqual([false, [], []])
  signIn('lin')
  expect(lostFor('lin')).toEqual(['250'])
  unanswered.forgetOwn()
  expect(lostFor('lin')).toEqual([])
})

test.each([
  ['was not sent, and its user is told', [401], 'refusal.signedOut', []],
  ['may have been carried out in part after its first step', [200, 401], undefined, ['250']],
])('an order whose login has ended %s', async (_, statuses, told, left) => {
  setActivePinia(createPinia())
  followExpiredLogin()
  hideToast()
  const login = `head.${btoa(JSON.stringify({ uid: 'lin' }))}.`
  startSession(login)
  vi.stubGlobal('fetch', async () => Response.json({ code: 200 }, { status: statuses.shift() }))
  send.mockImplementation(async () => {
    const first = await $api.checkUserIsFreshman()
    return first && ($api.checkUserIsFreshman() as Promise<undefined>)
  })
  const { form } = openPage()
  form.confirm(order)
  await form.send()
  expect([currentToast.value?.text, form.isUnknown.value, form.isSending.value]).toEqual([told, false, false])
  startSession(login)
  expect(lostFor('lin')).toEqual(left)
  vi.unstubAllGlobals()
})

test.each([
  ['nothing was sent', false, 'refusal.signedOut'],
  ['nothing more', true, undefined],
])('a sheet closes when the login ends, and says that %s', async (_, isSent, told) => {
  setActivePinia(createPinia())
  hideToast()
  startSession(`head.${btoa(JSON.stringify({ uid: 'lin' }))}.`)
  const sheet = ref(true)
  const { form } = openPage(sheet)
  if (isSent) {
    form.confirm(order)
    void form.send()
    await answer(accepted)
  }
  expireSession()
  expect([sheet.value, currentToast.value?.text]).toEqual([false, told])
})

test.each([
  ['an answer', accepted, []],
  ['a refusal', refusal, []],
])('after %s nothing is left to be told', async (_, given, left) => {
  storage.set('token', 'a login')
  const { form, unmount } = openPage()
  form.confirm(order)
  void form.send()
  await answer(given)
  unmount()
  expect(lostFor('lin')).toEqual(left)
})

test.each([
  ['opens once the outcome could be read', accepted, 1],
  ['is forgotten when nobody knows the outcome', undefined, 0],
])('a link that comes while an order is sent %s', async (_, given, opened) => {
  const open = vi.fn()
  const { form } = openPage()
  form.confirm(order)
  void form.send()
  afterOrders(open)
  vi.useFakeTimers()
  answers.shift()?.(given)
  await vi.advanceTimersByTimeAsync(1000)
  expect(open).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  expect(open).toHaveBeenCalledTimes(opened)
})
