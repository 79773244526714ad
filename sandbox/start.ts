/*
 * Starts a sandbox, on any free port unless PORT names one, and prints how to sign in.
 */
import { demo } from './demo.ts'
import { startSandbox } from './frame/server.ts'

const { url } = await startSandbox({ port: Number(process.env.PORT ?? 0), host: process.env.SANDBOX_HOST })

console.log(`
  Zelvora      ${url}
  Demo user    ${demo.email}
  Password     ${demo.password}
  Payment PIN  ${demo.pin}
  Inbox        ${url}/sandbox/inbox
`)
