/*
 * Runs the project's checks as child processes, group by group, and ends with code 1 if a step
 * failed. Within a group all steps start together and each is waited for, even when another fails;
 * the groups after a failed one are only listed as not run.
 */
import { spawn } from 'node:child_process'

/** Everything that must hold. Steps of one group run side by side; a group waits for the one before it. */
const groups: Record<string, string>[] = [
  {
    types: 'vue-tsc --noEmit',
    lint: 'oxlint',
    format: 'prettier --check --log-level warn .',
    structure: 'tsx scripts/structure.ts',
    unused: 'knip --no-progress',
    texts: 'tsx scripts/check-texts.ts',
    build: 'vite build --logLevel warn',
  },
  { units: 'vitest run' },
  { browser: 'vitest run --config e2e/vitest.config.ts', phone: 'tsx scripts/phone.ts .cache/phone' },
]

/**
 * Resolves to false for a failing command instead of rejecting, so Promise.all still gets the
 * result of each step. The command is split at spaces, so an argument can't hold one.
 */
function run(name: string, command: string): Promise<boolean> {
  const started = Date.now()
  return new Promise(resolve => {
    const step = spawn('npx', command.split(' '), {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, NO_COLOR: '1' },
    })
    // Output is kept until the step closes, so that steps running side by side don't mix their
    // lines.
    let output = ''
    step.stdout.on('data', text => (output += text))
    step.stderr.on('data', text => (output += text))
    step.on('close', code => {
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${((Date.now() - started) / 1000).toFixed(1)} s)`)
      // How many there were, and what passed only when it was tried again.
      const says = /^\s*(Tests|Test Files) |\(retry x/m
      if (code !== 0) console.log(output)
      else if (says.test(output))
        console.log(
          output
            .split('\n')
            .filter(line => says.test(line))
            .join('\n'),
        )
      resolve(code === 0)
    })
  })
}

let passed = 0
let failed = 0
for (const group of groups) {
  if (failed) {
    console.log(`not run: ${Object.keys(group).join(', ')}`)
    continue
  }
  const results = await Promise.all(Object.entries(group).map(([name, command]) => run(name, command)))
  passed += results.filter(Boolean).length
  failed += results.filter(result => !result).length
}
console.log(`steps: ${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
