/*
 * Plays the introduction for new users: the questions that lead to an answer, the films and the
 * bar over the page. The tests look at what the browser really does, such as the requests it
 * sends, the time a film has reached or the computed colour, because the texts alone wouldn't show
 * it.
 */
import { expect, test } from 'vitest'
import { newcomer, tap, useApp } from './harness.ts'

const app = useApp()

test.each([
  ['a newcomer', newcomer, 'pagesA/project/assets/symbol'],
  ['a visitor', undefined, 'pages/project/login/login'],
])('the questions lead %s to the part that answers, and its button to where money comes in', async (_, as, goal) => {
  const page = await app.open({ as, at: '/pagesA/activity/quick-start/index' })
  for (const answer of ['I have no stock account', /safe/i, /frozen/i]) {
    await tap(page.getByRole('radio', { name: answer }))
    await tap(page.getByRole('button', { name: 'Continue' }))
  }
  const part = page.getByRole('button', { expanded: true })
  await part.filter({ hasText: 'Can a deposit get my account frozen?' }).waitFor()
  // The open part was found by its text, and the count makes sure that no other is open beside it.
  expect(await part.count()).toBe(1)
  await tap(page.getByRole('button', { name: 'Deposit coins' }))
  // The function runs in the page, where the test's variables don't exist, so the goal is handed
  // over as an argument.
  await page.waitForFunction(goal => location.hash.includes(goal), goal)
})

test('a film is loaded when it is played, and ends when another one is opened', async () => {
  const page = await app.open({ at: '/pagesA/activity/quick-start/coin-stock-fiat/coin-stock-fiat' })
  const films: string[] = []
  // Listens before the film's part is opened, so a film that loads too early would be in the list.
  page.on('request', request => request.url().endsWith('.mp4') && films.push(request.url()))
  await tap(page.getByRole('button', { name: 'Swap coins for dollars' }))
  const play = page.getByRole('button', { name: 'Play', exact: true })
  await play.waitFor()
  expect(films).toEqual([])
  await tap(play)
  // A time above 0 proves that the film runs and isn't just on the page.
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0)
  expect(await play.count()).toBe(0)
  await page.locator('video').evaluate((film: HTMLVideoElement) => film.pause())
  await play.waitFor()
  await tap(page.getByRole('button', { name: 'Buy your first share' }))
  // Both conditions must meet in one element, as the button bears the same name as the film.
  await page.getByLabel('Buy your first share').and(page.locator('video')).waitFor()
  expect(await page.locator('video').count()).toBe(1)
})

test('the bar of the introduction is seen through until the page has moved', async () => {
  const page = await app.open({ at: '/pagesA/about/intro', height: 420 })
  const bar = page.locator('.layer:not([inert]) .bar')
  const ground = () => bar.evaluate(element => getComputedStyle(element).backgroundColor)
  await page.getByText('Zelvora', { exact: true }).waitFor()
  const scroll = (top: number) =>
    page
      .locator('.scroller')
      .last()
      .evaluate((box, top) => box.scrollTo({ top }), top)
  // 30 pixels still count as the top and 31 don't. The last step goes back, so the bar has to
  // clear again.
  for (const [top, isClear] of [
    [0, true],
    [30, true],
    [31, false],
    [0, true],
  ] as const) {
    await scroll(top)
    await expect.poll(async () => (await ground()) === 'rgba(0, 0, 0, 0)').toBe(isClear)
  }
})
