import { defineConfig, mergeConfig } from 'vitest/config'
import app from './vite.config.ts'

export default mergeConfig(
  app,
  defineConfig({
    test: {
      projects: [
        // A world of its own for each file, made in a fraction of the time that a process takes.
        { extends: true, test: { name: 'app', include: ['{src,scripts}/**/*.test.ts'], pool: 'vmThreads' } },
        // The sandbox finds its rooms by itself, and keeps what they remember in one place only in a process.
        { extends: true, test: { name: 'sandbox', include: ['sandbox/**/*.test.ts'], pool: 'forks' } },
      ],
      environment: 'happy-dom',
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
