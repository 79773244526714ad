import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, newcomer, useApp } from './harness.ts'

const app = useApp()
const [height, keyboard] = [740, 336]

/** An iPhone lays its keyboard over the page, Android makes the page smaller. */
async function openKeyboard(page: Page, phone: 'ios' | 'android'): Promise<void> {
  await page.evaluate(height => window.phoneStandIn?.happen('keyboard', height), keyboard)
  if (phone === 'android') await page.setViewportSize({ width: 375, height: height - keyboard })
}

/** Whether all of it can be seen between the page's bar and the keyboard. */
async function isClear(page: Page, name: string | RegExp, role: 'textbox' | 'button' | 'dialog'): Promise<boolean> {
  const { y, height: own } = (await page.getByRole(role, { name }).last().boundingBox())!
  const bar = role === 'dialog' ? 0 : 52
  return y >= bar && y + own <= height - keyboard
}

test.each(['ios', 'android'] as const)('on %s the field and the action stand above the keyboard', async phone => {
  for (const [at, label, action] of [
    ['/pages/project/login/register', 'E-mail', 'Create account'],
    ['/pagesA/project/user/setNamePic', 'Nickname', 'Save'],
  ] as const) {
    const page = await app.open({ as: at.includes('login') ? undefined : lin, phone, at, height })
    await page.getByLabel(label).click()
    await openKeyboard(page, phone)
    await expect.poll(() => isClear(page, action, 'button')).toBe(true)
    expect(await isClear(page, label, 'textbox')).toBe(true)
  }
})

test('a sheet that takes the focus on its way in stands above the keyboard', async () => {
  const page = await app.open({ as: newcomer, phone: 'ios', at: '/pagesA/project/user/realNameHigh', height })
  await page.getByRole('button', { name: 'Start verification' }).click()
  await page.getByLabel('Country/Region of Residence').click()
  await page.getByRole('searchbox').focus()
  await openKeyboard(page, 'ios')
  await expect.poll(() => isClear(page, /Country/, 'dialog')).toBe(true)
})
