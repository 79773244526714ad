import { removeInvisible } from './texts'

/** The schemes that only announce an address. Any other belongs to it, as in `kaspa:…`, or is no payment at all. */
const announces = /^(bitcoin|litecoin|dogecoin|ethereum|tron|solana|ripple|xrpl|cosmos|ton|(web\+)?(stellar|cardano))$/i

/**
 * Where money goes, as typed, pasted or scanned: an address, "Address: 0x…", or a wallet's code such as
 * `bitcoin:bc1…?amount=1` and `web+stellar:pay?destination=…&memo=…`.
 * Whatever says more than that stays as it is, and no address looks like it.
 */
export function readDestination(typed: string): { address: string; memo?: string } {
  const code = removeInvisible(typed)
    .trim()
    .replace(/^[^:：\n]*[:：]\s+(?=\S+$)/, '')
  const [, scheme = '', path = '', query = ''] = /^([\w+]+):(?:\/\/)?([^?\s]*)\??(\S*)$/.exec(code) ?? []
  if (!announces.test(scheme)) return { address: code }
  const asked = new URLSearchParams(query)
  // A token's code names its contract first: money sent there is lost.
  const [, own = '', deed] = /^(?:pay-|transfer\/)?([^@/]*)(?:@\w+)?(?:\/(.*))?$/.exec(path) ?? []
  const named = deed === 'transfer' ? asked.get('address') : asked.get('destination')
  const address = deed === undefined && own !== 'pay' ? own : named
  if (!address || address.length < 20) return { address: code }
  const memo = asked.get('memo') ?? asked.get('dt') ?? asked.get('text')
  // Codes are smaller in capitals, in which one form of address may be written, too.
  return { address: /^BC1[A-Z\d]+$/.test(address) ? address.toLowerCase() : address, ...(memo && { memo }) }
}
