let failures: string[] = []

/** Something went wrong in the sandbox itself. It goes on for everybody else; in tests the one that caused it fails. */
export function report(place: string, error: unknown): void {
  console.error(place, error)
  failures.push(`${place}: ${String(error)}`)
}

export function takeFailures(): string[] {
  const found = failures
  failures = []
  return found
}
