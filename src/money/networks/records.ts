import type { Figure } from '@/lib/decimal'

/** A blockchain on which a coin comes in or leaves. */
export interface Network {
  /** As the platform names it. */
  network: string
  /** A picture's address. */
  logo: string
  /** 2 while it is closed. */
  status: number
  /** The least that may come in or leave. */
  minAmount: Figure
  /** In minutes. */
  arriveTime?: number | string
}

declare module '@/api/operations' {
  interface Operations {
    getNetwork: { sends: { symbol: string }; gives: Network[] }
    /** Those on which the coin can leave; a lone one may come without its list. */
    getNetworkF: { sends: { symbol: string }; gives: Network[] | Network | null }
  }
}
