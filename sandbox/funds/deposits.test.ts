// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { DepositAddress } from '../../src/money/deposits/records.ts'
import type { Network } from '../../src/money/networks/records.ts'
import { findAddressProblem } from '../../src/money/payees/address.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { coins } from '../frame/coins.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

/**
 * One server and two signed-in users serve the whole file, since asking for an address changes
 * nothing.
 */
let sandbox: Sandbox
let lin: Client
let mara: Client
beforeAll(async () => {
  sandbox = await startSandbox()
  ;[lin, mara] = await Promise.all([demo, friend].map(user => new Client(sandbox.url).signIn(user)))
})
afterAll(() => sandbox.stop())

/**
 * Hands back the whole reply rather than its result, so that the code and message of a refusal can
 * be compared too.
 */
const addressOn = (client: Client, symbol: string, network: string) =>
  client.call<DepositAddress>('getWalletAddress', { symbol, network })

it('gives every user an own address or memo on every open network, always the same and in the form of that network', async () => {
  // Gathers which cases the loop has met. The last expectation wants all five, so the test can't
  // pass if a change to the coins leaves a branch without an example.
  const kinds = new Set<string>()
  for (const { name: symbol } of coins.filter(({ fiat }) => !fiat)) {
    const { result: networks } = await lin.call<Network[]>('getNetwork', { symbol })
    kinds.add(networks.length > 1 ? 'several' : String(networks.length))
    for (const { network, status } of networks) {
      const [first, again, other] = await Promise.all([lin, lin, mara].map(user => addressOn(user, symbol, network)))
      if (status === 2) {
        kinds.add('closed')
        expect(first).toMatchObject({ code: 400, msg: 'This network is closed for now' })
        continue
      }
      if (first.result.memo) kinds.add('memo')
      expect([findAddressProblem(first.result.address, network), first.result]).toEqual([undefined, again.result])
      // Compares address and memo together: where all users share one address, only the memo tells
      // lin from mara.
      expect(first.result).not.toEqual(other.result)
    }
  }
  expect([...kinds].toSorted()).toEqual(['0', '1', 'closed', 'memo', 'several'])
})
