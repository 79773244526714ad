import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { phone } from '@/host/phone'
import { showDocument } from '@/host/save-file'
import { useBank } from './bank'
import { endSession } from './session-life'

/** A phone's folder for passing files. */
const files = vi.hoisted(() => new Set<string>())
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'CACHE' },
  Filesystem: {
    writeFile: async ({ path }: { path: string }) => (files.add(path), { uri: `file:///cache/${path}` }),
    async rmdir({ path }: { path: string }) {
      for (const file of files) if (file.startsWith(`${path}/`)) files.delete(file)
    },
  },
}))
vi.mock('@/host/keychain', () => ({ keychain: { keeps: () => false } }))
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: { openDocumentFromLocalPath: async () => {} } }))

beforeEach(() => setActivePinia(createPinia()))
afterEach(() => void (phone.isReal = false))

test('the bank account goes with the login', () => {
  useBank().application = { status: 2 }
  endSession()
  expect(useBank().application).toBeUndefined()
})

test('a voucher that the user looked at goes with the login', async () => {
  phone.isReal = true
  await showDocument(new Blob(['paid']), 'voucher-17.pdf')
  expect(files.size).toBe(1)
  endSession()
  await vi.waitFor(() => expect(files.size).toBe(0))
})
