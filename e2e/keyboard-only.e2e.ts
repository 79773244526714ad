/*
 * Signs in by key presses alone. Tab moves the focus until a check on the focused element says
 * that the wanted control is reached, and Enter, Space or the arrow keys then work it. A search
 * starts from where the focus stands, so the steps hold only in this order.
 */
import { test } from 'vitest'
import { lin, useApp } from './harness.ts'

const app = useApp()

test('a keyboard is enough to sign in', async () => {
  const page = await app.open({ at: '/pages/project/login/login' })
  const { keyboard } = page
  await page.getByLabel('Email').waitFor()

  async function tabTo(wanted: string, isThere: () => Promise<boolean>): Promise<void> {
    // A control out of the tab order ends in the error below after 20 presses, not in an endless
    // loop.
    for (let presses = 0; presses < 20; presses++) {
      await keyboard.press('Tab')
      if (await isThere()) return
    }
    throw new Error(`The tab key does not lead to "${wanted}".`)
  }
  const reach = (wanted: string) =>
    tabTo(wanted, async () => {
      const name = await page.evaluate(() => {
        const focused = document.activeElement as HTMLInputElement
        return focused.ariaLabel ?? focused.labels?.[0]?.textContent ?? focused.textContent
      })
      // A focused container gives the text of all that is in it, so names of 100 characters or
      // more don't count.
      return Boolean(name?.includes(wanted) && name.length < 100)
    })

  await reach('Email')
  await keyboard.type(lin.email)
  await reach('Get code')
  await keyboard.press('Enter')
  const slide = page.frameLocator('iframe').getByRole('slider')
  await slide.waitFor()
  await tabTo('the slider', () => slide.evaluate(slider => slider.matches(':focus')))
  while (await slide.isVisible()) await keyboard.press('ArrowRight')
  const code = await app.mailedCode(lin.email)
  // The button has gone, and the field is next.
  await page.waitForFunction(() => document.activeElement?.matches('input'))
  await keyboard.type(code)
  await reach('I agree')
  await keyboard.press('Space')
  await reach('Sign in')
  await keyboard.press('Enter')
  await page.waitForFunction(() => document.title.startsWith('Home'))
})
