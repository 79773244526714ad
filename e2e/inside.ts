import type { JSHandle, Page } from 'playwright-core'
import type { inside } from '../src/app/inside.ts'

export type Inside = typeof inside

/** A part of the running app, for a test that plays a page which hands something on. */
export async function findInApp<Part extends keyof Inside>(page: Page, part: Part): Promise<JSHandle<Inside[Part]>> {
  await page.waitForFunction(() => window.inside)
  return (await page.evaluateHandle(part => window.inside![part], part)) as JSHandle<Inside[Part]>
}
