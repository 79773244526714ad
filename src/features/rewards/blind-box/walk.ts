/** The light goes over the boxes like this: the middle row backwards. */
const way = [0, 1, 2, 5, 4, 3, 6, 7, 8]

/** It gets faster, runs, and gets slower again. */
function pauseAfter(step: number): number {
  if (step <= 17) return 100 - 3 * step
  return step <= 26 ? 49 : 49 + 50 * (step - 26)
}

/** Which box is lit, and for how long, until the light stays on one that has nothing to do with the prize. */
export function planWalk(stop: number): { box: number; pause: number }[] {
  return Array.from({ length: 37 + stop }, (_, index) => ({
    box: way[index % way.length] ?? 0,
    pause: pauseAfter(index + 1),
  }))
}
