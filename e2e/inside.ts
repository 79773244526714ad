import type { JSHandle, Page } from 'playwright-core'

type Member = Record<string, (...details: unknown[]) => unknown>

/**
 * An object of the running app by names that only it has, for a test that plays a page which hands something on.
 * Built files have names of their own, so the loaded ones are searched; asked for again, they are the same modules.
 */
export async function findInApp(page: Page, ...names: string[]): Promise<JSHandle<Member>> {
  // Written as text, or the test runner would put its own way of loading in.
  const load = await page.evaluateHandle<(file: string) => Promise<object>>('file => import(file)')
  return page.evaluateHandle(
    async ([load, names]) => {
      const files = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'))
      for (const { name } of files) {
        const members = Object.values(await load(name)).filter(member => typeof member === 'object' && member !== null)
        // A phone's plug-in answers to every name, and a table may have the same ones.
        const found = members.find(member => names.every(name => name in member && typeof member[name] === 'function'))
        if (found) return found as Member
      }
      throw new Error(`The app has nothing with ${names.join(', ')}.`)
    },
    [load, names] as const,
  )
}
