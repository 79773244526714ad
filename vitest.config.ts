import { defineConfig, mergeConfig } from 'vitest/config'
import app from './vite.config.ts'

export default mergeConfig(
  app,
  defineConfig({
    test: {
      include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
      environment: 'happy-dom',
      // A world of its own for each file, made in a fraction of the time that a process takes.
      pool: 'vmThreads',
      experimental: { fsModuleCache: true },
      env: { SANDBOX_NOW: '2026-10-14T14:35:00Z' },
      setupFiles: ['scripts/test-setup.ts'],
      restoreMocks: true,
      // A busy machine takes its time.
      testTimeout: 30_000,
      hookTimeout: 30_000,
      expect: { poll: { timeout: 10_000 } },
      retry: 1,
    },
  }),
)
