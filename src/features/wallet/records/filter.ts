/** By what records are narrowed; an empty value leaves all. Days are texts such as "2026-12-31". */
export interface RecordFilter<Kind> {
  kind: Kind
  coin: string
  /** The number of a bank account. */
  account?: string
  start: string
  end: string
}

/** The first second of a day by the user's clock. The platform counts the last day whole. */
export const dayStart = (day: string): number | undefined =>
  day ? Math.floor(new Date(`${day}T00:00:00`).getTime() / 1000) : undefined
