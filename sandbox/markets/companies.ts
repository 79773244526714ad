/** Shares of a company in billions, and what a share costs in years of earnings. */
const companies: Record<string, [shares: number, earnings?: number]> = {
  AAPL: [15.1, 39.1],
  TSLA: [3.21, 104.3],
  NVDA: [24.5, 54.6],
  MSFT: [7.43, 34.6],
  AMZN: [10.5, 47.1],
  GOOGL: [12.2, 25.2],
  META: [2.52, 28.3],
  AMD: [1.62, 108.4],
  NFLX: [0.43, 50.2],
  INTC: [4.31],
  BABA: [2.39, 17.6],
  PDD: [1.39, 9.7],
  JPM: [2.82, 13.4],
  V: [1.98, 32.3],
  KO: [4.31, 25.6],
  DIS: [1.81, 41],
  NKE: [1.49, 22.7],
  COIN: [0.25, 44.1],
  PLTR: [2.28, 371],
  UBER: [2.11, 30.9],
  '00700': [9.22, 22.8],
  '09988': [19.1, 17.6],
  '03690': [6.12, 27.5],
  '01810': [25.1, 41.2],
  '09618': [2.9, 10.6],
  '01211': [2.91, 21.9],
  '00005': [17.9, 7.8],
  '00941': [21.5, 11.2],
  '00388': [1.27, 30.1],
  '01299': [10.8, 19.4],
  '00939': [250, 4.6],
  '01024': [4.3, 11.9],
  '09888': [2.75, 9.9],
  '00981': [7.98, 58.3],
  '02318': [18.2, 7.1],
  '00175': [10.1, 9.4],
}

/**
 * Gives the number of shares and the price in years of earnings for a stock's code. AAPL's 15.1
 * becomes 15.1 billion shares.
 */
export function companyOf(code: string): { shares: number; earnings: number | null } {
  // An unknown code counts as one billion shares. Earnings are null for it, and also for a listed
  // company without that figure, such as INTC.
  const [shares, earnings = null] = companies[code] ?? [1]
  return { shares: shares * 1e9, earnings }
}
