/*
 * Types, pastes and composes in the amount field of a transfer, and checks the text along with the
 * place of the caret. Each test starts on a new page with the empty field in focus. The keys go to
 * the keyboard and not to the field, so the focus has to stay there.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Locator, Page } from 'playwright-core'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()
let page: Page
let field: Locator

beforeEach(async () => {
  page = await app.open({ as: lin, at: '/pagesA/project/assets/withdrawQx?symbol=USDT' })
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.getByLabel('Payee').fill(friend.email)
  await tap(page.getByRole('button', { name: 'Next' }))
  field = page.getByLabel('Amount')
  await tap(field)
})

/** What stands in the field, with the caret as "|". */
const read = () =>
  field.evaluate((input: HTMLInputElement) => {
    const caret = input.selectionStart ?? 0
    return `${input.value.slice(0, caret)}|${input.value.slice(caret)}`
  })

/**
 * Presses the keys one after another and returns what then stands in the field, so a step and its
 * result fit in one line.
 */
async function press(...keys: string[]): Promise<string> {
  for (const key of keys) await page.keyboard.press(key)
  return read()
}

test('the caret stays where somebody mends an amount, and every step can be undone', async () => {
  await page.keyboard.type('1050')
  // "1050" reads 1,050. The caret goes behind the 1, and without that digit the comma goes too.
  expect(await press('Home', 'ArrowRight', 'Backspace')).toBe('|050')
  expect(await press('2')).toBe('2|,050')
  // Two steps back undo the 2 and the Backspace; the third, below, takes away the last 0 that was
  // typed.
  expect(await press('Control+z', 'Control+z', 'End')).toBe('1,050|')
  expect(await press('Control+z')).toBe('105|')
})

test('who types a comma to part thousands reads that it began the decimals', async () => {
  await page.keyboard.type('1,00')
  // Two digits after a comma can't be a thousand, so there is no hint yet; the third makes it look
  // like one.
  expect(await page.getByText('Read as').count()).toBe(0)
  await page.keyboard.type('0')
  await page.getByText('Read as 1.000').waitFor()
  expect(await read()).toBe('1.000|')
})

test('a paste that could mean something else changes nothing', async () => {
  await page.keyboard.type('7')
  const paste = async (text: string) => {
    await page.evaluate(copied => navigator.clipboard.writeText(copied), text)
    return press('Control+a', 'Control+v', 'End')
  }
  // Two numbers in one text leave the amount open, so the 7 stays although it was selected.
  expect(await paste('USDT 1.5 (≈ 1.5 USD)')).toBe('7|')
  await page.getByText("isn't one clear amount").first().waitFor()
  // With both signs present the last one begins the decimals.
  expect(await paste('1.234,50 USDT')).toBe('1,234.50|')
})

test('an input method leaves an amount behind, whatever it composes', async () => {
  // The keyboard of Playwright can't compose text, so this speaks to Chromium directly.
  const keyboard = await page.context().newCDPSession(page)
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await page.keyboard.type('12')
  await compose('ni')
  // Letters may stand there while they are being composed, and go once the text is final.
  expect(await read()).toBe('12ni|')
  await keyboard.send('Input.insertText', { text: '你' })
  expect(await read()).toBe('12|')
  await compose('３４')
  await keyboard.send('Input.insertText', { text: '３４' })
  // Full-width digits count as plain ones.
  expect(await read()).toBe('1,234|')
})
