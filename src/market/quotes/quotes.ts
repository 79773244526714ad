/** What a quote card shows. */
export interface Quote {
  code: string
  /** The key of its name, or the name itself. */
  title: string
  price: string
  /** In percent. */
  change?: number
  prices: number[]
}
