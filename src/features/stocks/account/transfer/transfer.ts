import type { Broker } from './brokers'

/** Seen from the user's stock account here. */
export type Direction = 'in' | 'out'

export interface TransferRequest {
  direction: Direction
  /** Whose account the shares leave, and its number or, at the platform, its owner. */
  fromName: string
  fromAccount: string
  toName: string
  toAccount: string
}

export const platformName = 'Zelvora'

/** What is asked for; nothing while the account or its owner isn't known. */
export function createRequest(
  direction: Direction,
  { nameEn }: Broker,
  accountNumber: string,
  owner: string,
): TransferRequest | undefined {
  if (!accountNumber || !owner) return undefined
  const atBroker = { name: nameEn, account: accountNumber }
  const here = { name: platformName, account: owner }
  const [from, to] = direction === 'in' ? [atBroker, here] : [here, atBroker]
  return { direction, fromName: from.name, fromAccount: from.account, toName: to.name, toAccount: to.account }
}
