/*
 * Builds, once at load, the table of everything that has a price, and a map to find each entry by
 * its code. Rows of coins, shares and indices go through `listed`, which adds what a whole list
 * has in common, while currencies are worked out from their rate to the dollar. Loading stops with
 * an error when a currency of the bank has no rate or when two entries share a code, so both show
 * at start and not at the first lookup.
 */
import { bankCurrencies, currencyName } from '../../src/lib/currencies.ts'
import type { StockMarket } from '../../src/lib/market-calendar.ts'
import names from '../../src/lib/texts.json' with { type: 'json' }

export interface Instrument {
  code: string
  kind: 'coin' | 'currency' | 'share' | 'index'
  /** Where shares and indices are traded; coins and currencies know no closing time. */
  market?: StockMarket
  english: string
  chinese: string
  /** What its prices are quoted in. */
  quote: 'USD' | 'HKD'
  /** The price around which the market moves. */
  level: number
  /**
   * Digits after the point in a quoted price. The order book counts in steps of this size: with 1
   * decimal, 97,400 becomes 974,000 steps of 0.1.
   */
  decimals: number
  /** How far the price typically moves in a day, as a fraction. */
  volatility: number
  /** Traded in a day, in millions of the quote currency. */
  turnover: number
}

/**
 * Only what differs from row to row. Kind, market, quote currency and volatility come from the
 * call to `listed`, and `turnover` is in millions of that quote currency.
 */
type Row = [code: string, english: string, chinese: string, level: number, decimals: number, turnover: number]

/**
 * `level` and `decimals` have to fit each other. SHIB at 0.0000214 with 9 decimals is 21,400
 * steps; with 2 it would round to 0, and the order book, which drops prices that aren't above 0,
 * would have no bids.
 */
const coins: Row[] = [
  ['BTC', 'Bitcoin', '比特币', 97_400, 1, 31_000],
  ['ETH', 'Ethereum', '以太坊', 3318, 2, 17_500],
  ['SOL', 'Solana', '索拉纳', 189, 2, 3900],
  ['XRP', 'XRP', '瑞波币', 2.31, 4, 3600],
  ['BNB', 'BNB', '币安币', 693, 2, 1400],
  ['DOGE', 'Dogecoin', '狗狗币', 0.32, 5, 2700],
  ['ADA', 'Cardano', '艾达币', 0.94, 4, 980],
  ['TRX', 'TRON', '波场', 0.247, 5, 720],
  ['AVAX', 'Avalanche', '雪崩', 36.4, 3, 510],
  ['SUI', 'Sui', 'Sui', 4.62, 4, 1250],
  ['LINK', 'Chainlink', 'Chainlink', 21.3, 3, 740],
  ['TON', 'Toncoin', 'Toncoin', 5.38, 4, 260],
  ['SHIB', 'Shiba Inu', '柴犬币', 0.0000214, 9, 480],
  ['XLM', 'Stellar', '恒星币', 0.418, 5, 390],
  ['HBAR', 'Hedera', 'Hedera', 0.287, 5, 410],
  ['DOT', 'Polkadot', '波卡', 6.74, 3, 290],
  ['BCH', 'Bitcoin Cash', '比特币现金', 447, 2, 320],
  ['LTC', 'Litecoin', '莱特币', 104.6, 2, 630],
  ['UNI', 'Uniswap', 'Uniswap', 13.4, 3, 270],
  ['PEPE', 'Pepe', '佩佩蛙', 0.0000176, 9, 1100],
  ['NEAR', 'NEAR Protocol', 'NEAR', 5.06, 3, 310],
  ['AAVE', 'Aave', 'Aave', 318, 2, 420],
  ['APT', 'Aptos', 'Aptos', 8.91, 3, 230],
  ['ICP', 'Internet Computer', '互联网计算机', 10.2, 3, 110],
  ['ETC', 'Ethereum Classic', '以太坊经典', 25.9, 3, 180],
  ['FIL', 'Filecoin', '文件币', 5.01, 3, 240],
  ['ATOM', 'Cosmos', 'Cosmos', 6.43, 3, 160],
  ['ARB', 'Arbitrum', 'Arbitrum', 0.742, 4, 350],
  ['OP', 'Optimism', 'Optimism', 1.83, 4, 280],
  ['INJ', 'Injective', 'Injective', 20.1, 3, 130],
  ['SEI', 'Sei', 'Sei', 0.402, 5, 190],
  ['TIA', 'Celestia', 'Celestia', 4.87, 4, 120],
]

/**
 * Levels and turnovers are in US dollars. Names may come back in another list, as Alibaba does in
 * Hong Kong; only codes must differ.
 */
const americanShares: Row[] = [
  ['AAPL', 'Apple', '苹果', 243.2, 2, 11_200],
  ['TSLA', 'Tesla', '特斯拉', 251, 2, 24_500],
  ['NVDA', 'NVIDIA', '英伟达', 138.3, 2, 29_000],
  ['MSFT', 'Microsoft', '微软', 418.6, 2, 8600],
  ['AMZN', 'Amazon', '亚马逊', 220.2, 2, 7900],
  ['GOOGL', 'Alphabet', '谷歌', 189.4, 2, 4700],
  ['GOOG', 'Alphabet (class C)', '谷歌-C', 190.9, 2, 2800],
  ['META', 'Meta Platforms', 'Meta', 599.2, 2, 7300],
  ['AMD', 'Advanced Micro Devices', '超威半导体', 120.6, 2, 4200],
  ['NFLX', 'Netflix', '奈飞', 886.7, 2, 3100],
  ['INTC', 'Intel', '英特尔', 20.2, 2, 1100],
  ['BABA', 'Alibaba', '阿里巴巴', 85.5, 2, 1200],
  ['PDD', 'PDD Holdings', '拼多多', 97.4, 2, 900],
  ['JPM', 'JPMorgan Chase', '摩根大通', 240.1, 2, 2100],
  ['V', 'Visa', '维萨', 314.4, 2, 1500],
  ['KO', 'Coca-Cola', '可口可乐', 61.8, 2, 830],
  ['DIS', 'Disney', '迪士尼', 110.8, 2, 780],
  ['NKE', 'Nike', '耐克', 73.6, 2, 690],
  ['COIN', 'Coinbase', 'Coinbase', 257.1, 2, 2300],
  ['PLTR', 'Palantir', 'Palantir', 75.2, 2, 5200],
  ['UBER', 'Uber', '优步', 63.2, 2, 1300],
  ['SPY', 'S&P 500 ETF (SPDR)', '标普500 ETF（SPDR）', 584.6, 2, 27_000],
  ['VOO', 'S&P 500 ETF (Vanguard)', '标普500 ETF（先锋）', 537.4, 2, 3900],
  ['IVV', 'S&P 500 ETF (iShares)', '标普500 ETF（安硕）', 587.3, 2, 3500],
  ['QQQ', 'Nasdaq 100 ETF', '纳斯达克100 ETF', 510.2, 2, 16_000],
  ['DIA', 'Dow Jones ETF', '道琼斯 ETF', 424.1, 2, 1700],
]

/**
 * Codes are text because their leading zeros count: `700` finds nothing, `00700` does. Levels and
 * turnovers are in Hong Kong dollars, as `listed` picks the quote by the market.
 */
const hongKongShares: Row[] = [
  ['00700', 'Tencent', '腾讯控股', 400, 1, 9200],
  ['09988', 'Alibaba', '阿里巴巴-W', 82.3, 2, 5400],
  ['03690', 'Meituan', '美团-W', 151.7, 1, 4600],
  ['01810', 'Xiaomi', '小米集团-W', 34.5, 2, 6100],
  ['09618', 'JD.com', '京东集团-SW', 136.8, 1, 1900],
  ['01211', 'BYD', '比亚迪股份', 266.6, 1, 1700],
  ['00005', 'HSBC', '汇丰控股', 75.8, 2, 1500],
  ['00941', 'China Mobile', '中国移动', 76.6, 2, 1300],
  ['00388', 'HKEX', '香港交易所', 294.8, 1, 1600],
  ['01299', 'AIA', '友邦保险', 56.3, 2, 1400],
  ['00939', 'CCB', '建设银行', 6.48, 2, 2100],
  ['01024', 'Kuaishou', '快手-W', 41.4, 2, 880],
  ['09888', 'Baidu', '百度集团-SW', 82.7, 2, 640],
  ['00981', 'SMIC', '中芯国际', 31.8, 2, 3300],
  ['02318', 'Ping An', '中国平安', 46.1, 2, 1200],
  ['00175', 'Geely', '吉利汽车', 14.8, 2, 720],
]

/**
 * Each row starts with its own market, since this list mixes two of them. That is why `listed` is
 * called for one row at a time further down.
 */
const indices: Array<[StockMarket, ...Row]> = [
  ['US', '.DJI', 'Dow Jones', '道琼斯', 42_392, 2, 90_000],
  ['US', '.IXIC', 'NASDAQ', '纳斯达克', 19_281, 2, 240_000],
  ['US', '.SPX', 'S&P 500', '标普500', 5869, 2, 310_000],
  ['US', '.XSP', 'Mini S&P 500', '迷你标普500', 586.9, 2, 900],
  ['HK', 'HSI', 'HSI', '恒生指数', 19_760, 2, 130_000],
]

/** Units of the currency for one dollar, and how far that moves in a day. */
const rates: Record<string, [perDollar: number, volatility: number] | undefined> = {
  USD: [1, 0],
  HKD: [7.8, 0],
  CNY: [7.24, 0.001],
  CAD: [1.43, 0.002],
  EUR: [0.961, 0.003],
  GBP: [0.799, 0.003],
  SGD: [1.36, 0.002],
  AUD: [1.61, 0.004],
  JPY: [156.8, 0.004],
  CHF: [0.909, 0.003],
}

/**
 * Currencies with a rate and those of the bank, each once. One that has only a rate gets a price
 * as well; one that only the bank knows stops the load.
 */
const currencies = [...new Set([...Object.keys(rates), ...bankCurrencies])].map(code => {
  const rate = rates[code]
  if (!rate) throw new Error(`The bank keeps accounts in ${code}, so it needs a rate here.`)
  const [perDollar, volatility] = rate
  // The code itself serves as the name where the texts have no entry for the currency or lack one
  // of the languages.
  const { en: english = code, zh: chinese = code } = names[currencyName(code) as keyof typeof names] ?? {}
  // `perDollar` is still units for one dollar here. The instrument's level is the inverse, because
  // its quote is USD: 7.8 for HKD becomes about 0.128.
  return { code, english, chinese, perDollar, volatility }
})

/**
 * Coins that move less than the rest: `listed` multiplies their volatility by 0.6, so 0.038
 * becomes 0.0228.
 */
const large = new Set(['BTC', 'ETH', 'BNB'])

/**
 * Turns rows into instruments that share a kind, a volatility and perhaps a market. Without a
 * market the quote is USD, and the instrument trades around the clock.
 */
function listed(kind: Instrument['kind'], rows: Row[], volatility: number, market?: StockMarket): Instrument[] {
  return rows.map(([code, english, chinese, level, decimals, turnover]) => {
    const quote = market === 'HK' ? 'HKD' : 'USD'
    const calm = large.has(code) ? 0.6 : 1
    return { code, kind, market, english, chinese, quote, level, decimals, turnover, volatility: volatility * calm }
  })
}

/**
 * Apart from the other coins because `listed` takes one volatility for a whole list, and here it
 * is 0.
 */
const stablecoins = listed(
  'coin',
  [
    ['USDT', 'Tether', '泰达币', 1, 4, 98_000],
    ['USDC', 'USD Coin', 'USD Coin', 1, 4, 9400],
  ],
  0,
)

/** Everything that has a price. */
export const instruments: Instrument[] = [
  ...stablecoins,
  ...listed('coin', coins, 0.038),
  ...listed('share', americanShares, 0.019, 'US'),
  ...listed('share', hongKongShares, 0.021, 'HK'),
  ...indices.flatMap(([market, ...row]) => listed('index', [row], 0.009, market)),
  ...currencies.map(({ code, english, chinese, perDollar, volatility }): Instrument => ({
    code,
    kind: 'currency',
    english,
    chinese,
    quote: 'USD',
    level: 1 / perDollar,
    decimals: 14,
    volatility,
    turnover: 1000,
  })),
]

/**
 * Keys must be in capitals, for `instrumentOf` turns what it is asked into capitals before it
 * looks.
 */
const byCode = new Map<string, Instrument>()
for (const instrument of instruments) {
  // Without this check the later instrument would silently take the place of the earlier one in
  // the map, while `instruments` still held both.
  if (byCode.has(instrument.code)) throw new Error(`two instruments are called ${instrument.code}`)
  byCode.set(instrument.code, instrument)
  // The second key leads to the same object. Coins and currencies have no market and so answer to
  // their bare code only.
  if (instrument.market) byCode.set(`${instrument.code}.${instrument.market}`, instrument)
}

/**
 * Finds an instrument by its code; shares also answer to `AAPL.US` and `00700.HK`, and so do those that lie apart from
 * the others, as `AAPL.US~7` does.
 */
export const instrumentOf = (code: string): Instrument | undefined => byCode.get(code.toUpperCase().replace(/~.*/, ''))
