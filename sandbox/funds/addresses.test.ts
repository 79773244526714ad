// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { AddressBookEntry } from '../../src/features/funds/addresses/records.ts'
import { Client } from '../client.ts'
import { friend, newcomer } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let client: Client
// Every test gets a fresh sandbox, so no saved entry or passed check carries over.
beforeEach(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(friend)
})
afterEach(() => sandbox.stop())

async function passCheck() {
  await client.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
  await client.call('emailCodeCompare', { code: await client.codeFor(friend.email) })
}

/**
 * Gives only the code of the envelope. The entries travel as JSON text inside the body, which is
 * how the operation reads them.
 */
const save = async (type: 2 | 3, ...entries: Record<string, unknown>[]) =>
  (await client.call('addOrUpdateUserWithdrawAccount', { type, infoExtra: JSON.stringify(entries) })).code

async function list(search: Record<string, unknown>) {
  const { result } = await client.call<{ data: AddressBookEntry[] }>('searchUserWithdrawAccountPaged', search)
  return result.data
}

const tron = { address: 'TQn9Y2khEsLJW1ChVWFMSMeRDow5KcbLSE', network: 'TRC20', symbol: 'USDT', memo: '77' }
const payee = { token: newcomer.email, frontUid: '', addressName: 'Noor' }

it('saves nothing without a check, and keeps the memo under another name', async () => {
  expect(await save(2, tron)).toBe(16000)
  await passCheck()
  expect(await save(2, tron)).toBe(200)
  // Without an id the entry is recognised by its destination and updated, not added again.
  expect(await save(2, tron), 'sent again, it stays one entry').toBe(200)
  const [saved] = await list({ searchType: 2 })
  // Found by id here; the address and the memo are not sent and must survive.
  expect(await save(2, { idStr: saved?.id, addressName: 'Exchange', general: false })).toBe(200)
  // An empty name must not wipe out "Exchange".
  expect(await save(2, { ...tron, addressName: '' }), 'saved once more without a name').toBe(200)
  const renamed = { ...tron, addressName: 'Exchange' }
  expect(await list({ searchType: 2 })).toMatchObject([{ id: saved?.id, withdrawCryptoDTO: renamed }])
})

it('saves all entries of a change or none', async () => {
  await passCheck()
  // The first entry alone would be fine; the second names nobody. Since everything is checked
  // before anything is written, the list stays empty.
  expect(await save(3, payee, { token: 'nobody@example.com' })).toBe(404)
  expect(await list({ searchType: 3 })).toEqual([])
})

it('tells addresses from payees, whichever page asks', async () => {
  await passCheck()
  await save(2, tron)
  await save(3, payee)
  const types = async (search: Record<string, unknown>) => (await list(search)).map(({ type }) => type)
  expect(await types({ searchType: 2 })).toEqual([2])
  expect(await types({ searchType: 3 })).toEqual([3])
  // A network turns the search to addresses, although `searchType` 3 alone means payees.
  expect(await types({ searchType: 3, network: 'TRC20', symbol: 'USDT' })).toEqual([2])
  // The only saved address lies on TRC20, so another network finds nothing, and the payee does not
  // appear either.
  expect(await types({ searchType: 3, network: 'ERC20', symbol: 'USDT' })).toEqual([])
})
