import { MessageChannel } from 'node:worker_threads'
import { afterEach, beforeEach, vi } from 'vitest'
import { ref } from 'vue'
import { takeFailures } from '../sandbox/frame/failures.ts'

// Tests live in a world of their own, which lacks it.
if (!globalThis.MessageChannel) Object.assign(globalThis, { MessageChannel })

/** Tests read at once what people need a moment for. */
vi.mock('@/ui/buttons/readable', async load => ({
  ...(await load<typeof import('@/ui/buttons/readable')>()),
  useReadable: () => ref(true),
}))

beforeEach(() => {
  globalThis.localStorage?.clear()
})

afterEach(() => {
  const failures = takeFailures()
  if (failures.length) throw new Error(`In the sandbox: ${failures.join('\n')}`)
})
