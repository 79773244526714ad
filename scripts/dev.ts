/*
 * Runs the sandbox and Vite side by side in one environment and passes an interrupt on to both.
 */
import { spawn } from 'node:child_process'

/** The app with live reload beside the sandbox. */
const port = process.env.PORT ?? '8787'
/**
 * With the default port 8787 the checks get 8788.
 */
const environment = {
  ...process.env,
  PORT: port,
  SANDBOX: `http://127.0.0.1:${port}`,
  VITE_CHECKS_ORIGIN: `http://127.0.0.1:${Number(port) + 1}`,
}
const start = (...words: string[]) => spawn('npx', words, { stdio: 'inherit', env: environment })

const parts = [start('tsx', 'watch', 'sandbox/start.ts'), start('vite')]
process.on('SIGINT', () => parts.forEach(part => part.kill('SIGINT')))
