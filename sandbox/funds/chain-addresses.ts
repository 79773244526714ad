import { createHash } from 'node:crypto'

const bitcoinLetters = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz'
const rippleLetters = 'rpshnaf39wBUDNEGHJKLM4PQRST7VWXYZ2bcdeCg65jkm8oFqi1tuvAxyz'

const sha256 = (data: Buffer | string) => createHash('sha256').update(data).digest()

function base58(data: Buffer, letters = bitcoinLetters): string {
  let text = ''
  for (let rest = BigInt(`0x${data.toString('hex')}`); rest > 0n; rest /= 58n) text = letters[Number(rest % 58n)] + text
  const zeros = data.findIndex(byte => byte !== 0)
  return letters[0]!.repeat(zeros) + text
}

/** The form of most coins: a byte that tells the chain, the account, and a checksum. */
function checked(chain: number, seed: Buffer, letters?: string): string {
  const account = Buffer.concat([Buffer.from([chain]), seed.subarray(0, 20)])
  return base58(Buffer.concat([account, sha256(sha256(account)).subarray(0, 4)]), letters)
}

const ethereum = (seed: Buffer) => `0x${seed.subarray(0, 20).toString('hex')}`

const forms: Record<string, (seed: Buffer) => string> = {
  BTC: seed => checked(0x00, seed),
  LTC: seed => checked(0x30, seed),
  DOGE: seed => checked(0x1e, seed),
  TRC20: seed => checked(0x41, seed),
  XRP: seed => checked(0x00, seed, rippleLetters),
  ERC20: ethereum,
  BEP20: ethereum,
  AVAX: ethereum,
  ETC: ethereum,
  DOT: seed => base58(Buffer.concat([Buffer.from([0]), seed, seed.subarray(0, 2)])),
  ADA: seed => `addr1${seed.toString('hex')}${sha256(seed).toString('hex')}`.slice(0, 103),
  ATOM: seed => `cosmos1${seed.toString('hex').slice(0, 38)}`,
}

/** An address as the network writes them: always the same one for the same owner. */
export function chainAddress(network: string, owner: string): string {
  // One key serves all networks of Ethereum's kind, as in any wallet.
  const write = forms[network] ?? (seed => base58(seed))
  return write(sha256(`${write === ethereum ? 'ethereum' : network} ${owner}`))
}
