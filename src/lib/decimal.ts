import Big from 'big.js'

/** A number as it arrives from the server, from storage or from a field. */
export type Figure = number | string | null | undefined

const Decimal = Big()
Decimal.DP = 40
Decimal.RM = Big.roundDown // a quotient that was cut this far out still rounds correctly to any amount

// The exponent is limited, for nobody owns 1e9999 and its plain text would fill the memory.
const DECIMAL_TEXT = /^-?(\d+\.?\d*|\.\d+)(e[+-]?\d{1,3})?$/i

function read(figure: Figure): Big | undefined {
  const text = String(figure ?? '').trim()
  return DECIMAL_TEXT.test(text) ? new Decimal(text) : undefined
}

function combine(a: Figure, b: Figure, operation: (a: Big, b: Big) => Big): string | undefined {
  const left = read(a)
  const right = read(b)
  return left && right && operation(left, right).toFixed()
}

/** A number of decimals that nobody told, or that makes no sense, cuts nothing off. */
const places = (decimals: number): number => (decimals >= 0 ? Math.min(Math.floor(decimals), Decimal.DP) : Decimal.DP)

function compare(a: Figure, b: Figure): -1 | 0 | 1 | undefined {
  const left = read(a)
  const right = read(b)
  return left && right && left.cmp(right)
}

/**
 * Exact sums over decimal numbers. Results are plain text such as "0.00000015".
 * One unknown operand (missing, empty or not a number) makes the result undefined, never zero,
 * and a question about an unknown figure (`isZero`, `isPositive`, `isAtLeast`) is answered with no.
 */
export const dec = {
  add: (a: Figure, b: Figure) => combine(a, b, (a, b) => a.plus(b)),
  sub: (a: Figure, b: Figure) => combine(a, b, (a, b) => a.minus(b)),
  mul: (a: Figure, b: Figure) => combine(a, b, (a, b) => a.times(b)),

  /** The quotient; undefined when `b` is zero. */
  div: (a: Figure, b: Figure) => (dec.isZero(b) ? undefined : combine(a, b, (a, b) => a.div(b))),

  sum: (figures: Figure[]) => figures.reduce<string | undefined>((total, figure) => dec.add(total, figure), '0'),
  min: (a: Figure, b: Figure) => combine(a, b, (a, b) => (a.lt(b) ? a : b)),
  max: (a: Figure, b: Figure) => combine(a, b, (a, b) => (a.gt(b) ? a : b)),

  /** Drops what is behind the given number of decimals: 1.239 to 1.23, -1.239 to -1.23. */
  cut: (figure: Figure, decimals: number) => read(figure)?.round(places(decimals), Big.roundDown).toFixed(),

  /** The least number with at most that many decimals that is no smaller: 1.231 to 1.24. */
  raise: (figure: Figure, decimals: number) => read(figure)?.round(places(decimals), Big.roundUp).toFixed(),

  /** The nearest number with at most that many decimals, halves away from zero: 0.125 to 0.13. */
  round: (figure: Figure, decimals: number) => read(figure)?.round(places(decimals), Big.roundHalfUp).toFixed(),

  /** The nearest number with so many digits, however small it is: 0.0000166666 to 0.0000167. */
  precise: (figure: Figure, digits: number) => read(figure)?.prec(digits, Big.roundHalfUp).toFixed(),

  /** Adds zeros until there are that many decimals, and takes none away: 12.5 to 12.50. */
  pad(figure: Figure, decimals: number): string | undefined {
    const plain = dec.plain(figure)
    const present = plain?.split('.')[1]?.length ?? 0
    return present < decimals ? read(plain)?.toFixed(places(decimals)) : plain
  },

  /** -1, 0 or 1 as `a` is less than, equal to or more than `b`. */
  compare,
  isZero: (figure: Figure) => compare(figure, 0) === 0,
  isPositive: (figure: Figure) => compare(figure, 0) === 1,
  isAtLeast: (a: Figure, b: Figure) => (compare(a, b) ?? -1) >= 0,

  /** The same number without exponent, superfluous zeros and blanks. */
  plain: (figure: Figure) => read(figure)?.toFixed(),
}
