const numbersOf = (version: string | number) =>
  String(version)
    .trim()
    .replace(/^v/i, '')
    .split('.')
    .map(part => Number.parseInt(part, 10))

/** 1 when the first version is the newer one, -1 when the second is, else 0. Missing numbers count as 0. */
export function compareVersions(first: string | number, second: string | number): 1 | 0 | -1 {
  const [a, b] = [numbersOf(first), numbersOf(second)]
  for (let place = 0; place < Math.max(a.length, b.length); place++) {
    const [left = 0, right = 0] = [a[place], b[place]]
    if (left > right) return 1
    if (left < right) return -1
  }
  return 0
}
