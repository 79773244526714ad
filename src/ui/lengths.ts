/** A length for a style that scales with the screen: px as drawn at a width of 375, bare numbers and rpx at 750. */
export function toLength(size: number | string): string {
  const [, number, unit] = /^(-?[\d.]+)(r?px)?$/.exec(String(size)) ?? []
  if (number === undefined) return String(size)
  return `${Number(number) / (unit === 'px' ? 16 : 32)}rem`
}
