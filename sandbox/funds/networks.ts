/*
 * Knows which networks carry which coin, and turns their fees and limits from dollars into coins.
 * An operation looks up the coin, takes its networks and answers with amounts as decimal text.
 * Deposits and withdrawals use the same functions, so the fee a user is quoted is the one a
 * withdrawal later expects. The tables are filled once on loading and only read afterwards.
 */
import Big from 'big.js'
import { type Coin, coinPictureAddress, findCoin } from '../frame/coins.ts'
import { ok, refuse, textOf, type World } from '../frame/index.ts'
import { instrumentOf } from '../markets/instruments.ts'

/**
 * One way for a coin to travel. Its figures are in dollars, so one object can serve coins of very
 * different prices.
 */
export interface Network {
  name: string
  /** The coin whose picture stands for the network. */
  coin: string
  minutes: number
  /** What a withdrawal costs, in US dollars. */
  fee: number
  /** The least that may come in, in US dollars. */
  least: number
  /** All users share one address there: a memo tells whose the coins are. */
  hasMemo?: boolean
  /**
   * A closed network stays in the list with status 2, while deposit addresses and withdrawals on
   * it are refused.
   */
  isClosed?: boolean
}

/**
 * Checks every entry against Network yet keeps the exact keys, so that the names taken out below
 * are known to exist.
 */
const networks = {
  BTC: { name: 'BTC', coin: 'BTC', minutes: 30, fee: 4, least: 5 },
  ERC20: { name: 'ERC20', coin: 'ETH', minutes: 5, fee: 2.5, least: 5 },
  TRC20: { name: 'TRC20', coin: 'TRX', minutes: 2, fee: 1, least: 1 },
  BEP20: { name: 'BEP20', coin: 'BNB', minutes: 2, fee: 0.3, least: 1 },
  XRP: { name: 'XRP', coin: 'XRP', minutes: 2, fee: 0.2, least: 1, hasMemo: true },
} satisfies Record<string, Network>

const { BTC, ERC20, TRC20, BEP20, XRP } = networks

/** Coins without a network of their own name. */
const known: Record<string, Network[]> = {
  BTC: [BTC],
  ETH: [ERC20, BEP20],
  USDT: [TRC20, ERC20, BEP20],
  USDC: [{ ...TRC20, isClosed: true }, ERC20, BEP20],
  BNB: [BEP20],
  TRX: [TRC20],
  XRP: [XRP],
  ETC: [{ name: 'ETC', coin: 'ETC', minutes: 60, fee: 0.5, least: 5, isClosed: true }],
  TIA: [],
}
for (const token of ['LINK', 'SHIB', 'UNI', 'PEPE', 'AAVE', 'ARB', 'OP']) known[token] = [ERC20]

export function networksOf(coin: Coin): Network[] {
  // An empty list tells callers that no blockchain carries this money.
  if (coin.fiat) return []
  // Only a coin missing from the table gets a network of its own name. An empty list, as for TIA,
  // counts as an answer and stays empty.
  return known[coin.name] ?? [{ name: coin.name, coin: coin.name, minutes: 5, fee: 0.5, least: 2 }]
}

/** Fees and limits are set in dollars but stay the same number of coins while prices move. */
function inCoins(dollars: number, { name }: Coin): Big {
  // Rounds to two significant digits: at a level of 3000, 5 dollars are 0.00166… and become
  // 0.0017. A coin without an instrument counts as one dollar.
  return new Big(new Big(dollars).div(instrumentOf(name)?.level ?? 1).toPrecision(2))
}

export const withdrawalFee = (coin: Coin, network: Network) => inCoins(network.fee, coin)
export const smallestDeposit = (coin: Coin, network: Network) => inCoins(network.least, coin)
/**
 * Ten dollars on any network, unlike the least deposit, which depends on the network.
 */
export const smallestWithdrawal = (coin: Coin) => inCoins(10, coin)
export const largestWithdrawal = (coin: Coin) => inCoins(1_000_000, coin)

export function operations(world: World): void {
  // Both names give the same rows except for the least amount: getNetwork tells that of a deposit,
  // getNetworkF that of a withdrawal.
  for (const name of ['getNetwork', 'getNetworkF'] as const) {
    world.operation(
      name,
      ({ body, origin, say }) => {
        const coin = findCoin(textOf(body.symbol))
        if (!coin) return refuse(400, say('Unknown coin', '未知币种'))
        const leastOn = (network: Network) =>
          name === 'getNetwork' ? smallestDeposit(coin, network) : smallestWithdrawal(coin)
        const rows = networksOf(coin).map(network => ({
          network: network.name,
          logo: coinPictureAddress(origin, network.coin),
          status: network.isClosed ? 2 : 1,
          minAmount: leastOn(network).toFixed(),
          arriveTime: network.minutes,
        }))
        return ok(rows)
      },
      { open: true },
    )
  }

  world.operation('getWithdrawLimit', ({ body, say }) => {
    const coin = findCoin(textOf(body.symbol))
    if (!coin) return refuse(400, say('Unknown coin', '未知币种'))
    return ok({
      minWithdrawAmount: smallestWithdrawal(coin).toFixed(),
      maxWithdrawAmount: largestWithdrawal(coin).toFixed(),
    })
  })

  world.operation('getWithdrawFee', ({ body, say }) => {
    const coin = findCoin(textOf(body.symbol))
    const network = coin && networksOf(coin).find(({ name }) => name === textOf(body.network))
    // Has to come before the check of the network, because a transfer between users names none and
    // costs nothing.
    if (Number(body.withdrawType) === 3) return ok('0')
    if (!coin || !network) return refuse(400, say('This network is not available', '该网络不可用'))
    return ok(withdrawalFee(coin, network).toFixed())
  })

  // An unknown coin gets 8 places here instead of a refusal.
  world.operation('getWithDrawPrecision', ({ body }) => ok(findCoin(textOf(body.symbol))?.decimals ?? 8))
}
