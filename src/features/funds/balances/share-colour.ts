/** Brand and ink, mixed: colours of their own would say gain or loss. */
const bases = [100, 0, 55, 80, 25]
const strengths = [100, 60, 36, 18]

/** The colour of an account's first coin, its second and so on; after twenty they begin anew. */
export function shareColour(index: number): string {
  const base = bases[index % bases.length]
  const strength = strengths[Math.floor(index / bases.length) % strengths.length]
  return `color-mix(in srgb, color-mix(in srgb, var(--brand) ${base}%, var(--ink)) ${strength}%, var(--page))`
}
