/** There every user has an address of their own, so that coins arrive without a memo. */
const ownAddresses =
  /^bnb$|\b(btc|bitcoin|segwit|lightning|ltc|litecoin|doge|dogecoin|bch|etc|eth|ethereum|erc-?20|bep-?20|bsc|smart chain|trc-?20|trx|tron|polygon|matic|avax|c-chain|arbitrum|optimism|op|base|linea|zksync|sol|solana|ada|cardano|dot|polkadot|near|apt|aptos|sui|fil|filecoin)\b/i

/**
 * On other networks many platforms have one address for all users, and only the memo tells whose the coins are. One that
 * nobody knows here is among them: a warning too many loses nothing.
 */
export const lacksMemo = ({ network, memo }: { network: string; memo: string }): boolean =>
  !memo && !ownAddresses.test(network)
