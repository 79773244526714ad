import { defineConfig } from 'vitest/config'

export default defineConfig({
  resolve: { alias: { '@': new URL('../src', import.meta.url).pathname } },
  test: {
    include: ['e2e/**/*.e2e.ts'],
    env: { SANDBOX_NOW: '2026-10-14T14:35:00Z' },
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // A real fault fails every time; a machine that stalled doesn't.
    retry: 1,
    maxWorkers: 4,
    // What is expected comes in a moment, or late on a busy machine.
    expect: { poll: { timeout: 10_000 } },
  },
})
