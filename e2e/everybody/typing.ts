import type { CDPSession, Locator, Page } from 'playwright-core'

/** What stands before and behind the caret, as digits: fields may group them. Nothing once the focus has moved on. */
const aroundCaret = (field: Locator) =>
  field.evaluate((input: HTMLInputElement) => {
    const caret = input.selectionStart ?? 0
    const parts = [input.value.slice(0, caret), input.value.slice(caret)]
    return document.activeElement === input ? parts.map(part => part.replace(/\D/g, '')).join('|') : undefined
  })

/**
 * Types a digit and a blank before others, as in a number that is written in groups, then composes another digit there as
 * the keyboards of many languages do.
 */
async function tryField(page: Page, keyboard: CDPSession, field: Locator): Promise<string | undefined> {
  const before = await field.inputValue()
  // Boxes for a code show no caret and fill in their order.
  const isBoxed = await field.evaluate(input => getComputedStyle(input).opacity === '0')
  const isSimple = isBoxed || (await field.evaluate(input => input.classList.contains('amount')))
  const rest = isSimple ? '2' : '2345'
  await field.fill(rest)
  await field.focus()
  await field.evaluate((input: HTMLInputElement) => input.setSelectionRange(0, 0))
  await page.keyboard.type(isSimple ? '1' : '1 ')
  const typed = await aroundCaret(field)
  await keyboard.send('Input.imeSetComposition', { text: '7', selectionStart: 1, selectionEnd: 1 })
  await keyboard.send('Input.insertText', { text: '7' })
  const composed = await aroundCaret(field)
  await field.fill(before)
  // A full part of a date leads on to the next.
  if (composed === undefined || (isBoxed && composed.length === 4)) return undefined
  const isRight = typed === `1|${rest}` && composed === `17|${rest}`
  return isRight ? undefined : `typing in its middle gives ${typed}, composing ${composed}`
}

/** Every text field of the page on screen leaves the caret where the user types, and takes composed text once. */
export async function findTypingFaults(page: Page): Promise<string[]> {
  const keyboard = await page.context().newCDPSession(page)
  const fields = page.locator(
    '.layer:not([inert]) :is(textarea, input:not([type=checkbox], [type=radio], [type=range], [type=file])):enabled',
  )
  const faults: string[] = []
  for (const field of await fields.all()) {
    const fault = (await field.isVisible()) && (await tryField(page, keyboard, field))
    if (fault) faults.push(`${await field.evaluate(input => input.outerHTML.slice(0, 120))}: ${fault}`)
  }
  await keyboard.detach()
  return faults
}
