import type { JSHandle, Page } from 'playwright-core'

type Member = Record<string, (...details: unknown[]) => unknown>

/**
 * An object of the running app by names that only it has, for a test that plays a page which hands something on.
 * Built files have names of their own, so the loaded ones are searched; asked for again, they are the same modules.
 */
export async function findInApp(page: Page, ...names: string[]): Promise<JSHandle<Member>> {
  return page.evaluateHandle(
    ([members, names]) => {
      const objects = members.filter((member): member is Member => typeof member === 'object' && member !== null)
      // A phone's plug-in answers to every name, and a table may have the same ones.
      const found = objects.find(member => names.every(name => name in member && typeof member[name] === 'function'))
      if (found) return found
      throw new Error(`The app has nothing with ${names.join(', ')}.`)
    },
    [await loadedMembers(page), names] as const,
  )
}

/** A function of the running app by texts that only its code has: built, it has no name of its own. */
export async function findFunctionInApp(page: Page, ...texts: string[]): Promise<JSHandle<Member[string]>> {
  return page.evaluateHandle(
    ([members, texts]) => {
      const functions = members.filter((member): member is Member[string] => typeof member === 'function')
      const found = functions.find(member => texts.every(text => String(member).includes(text)))
      if (found) return found
      throw new Error(`The app has no function with ${texts.join(', ')}.`)
    },
    [await loadedMembers(page), texts] as const,
  )
}

/** All that the files loaded so far hand to each other. */
async function loadedMembers(page: Page): Promise<JSHandle<unknown[]>> {
  // Written as text, or the test runner would put its own way of loading in.
  const load = await page.evaluateHandle<(file: string) => Promise<object>>('file => import(file)')
  return page.evaluateHandle(async load => {
    const files = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'))
    const modules = await Promise.all(files.map(({ name }) => load(name)))
    return modules.flatMap((module): unknown[] => Object.values(module))
  }, load)
}

/** The function that asks the user for a proof, as pages call it. */
export const findAskForCheck = (page: Page) => findFunctionInApp(page, 'securityVerify', 'getRandomValues')
