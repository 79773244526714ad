import { execFile, execFileSync } from 'node:child_process'
import { promisify } from 'node:util'

const run = promisify(execFile)

/** Capacitor's command asks for this version of Node.js; everything else here runs on older ones too. */
const wanted = 22

/** The present Node.js, or a newer one that npm brings and keeps. */
function findNode(): string {
  if (Number.parseInt(process.versions.node, 10) >= wanted) return process.execPath
  try {
    return execFileSync('npx', ['--yes', 'node@24', '-p', 'process.execPath'], { encoding: 'utf8' }).trim()
  } catch (error) {
    throw new Error(`Phone projects need Node.js ${wanted} or newer, and none could be fetched`, { cause: error })
  }
}

let node: string | undefined

/** Runs Capacitor's command, which is silent unless it fails. */
export async function capacitor(...words: string[]): Promise<void> {
  node ??= findNode()
  try {
    await run(node, ['node_modules/@capacitor/cli/bin/capacitor', ...words])
  } catch (error) {
    const { stdout, stderr } = error as { stdout: string; stderr: string }
    throw new Error(`${stdout}${stderr}\ncapacitor ${words.join(' ')} failed`, { cause: error })
  }
}
