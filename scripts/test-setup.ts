import { afterEach, beforeEach } from 'vitest'
import { takeFailures } from '../sandbox/frame/failures.ts'

beforeEach(() => {
  globalThis.localStorage?.clear()
})

afterEach(() => {
  const failures = takeFailures()
  if (failures.length) throw new Error(`In the sandbox: ${failures.join('\n')}`)
})
