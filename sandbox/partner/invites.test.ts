// @vitest-environment node
import { expect, onTestFinished, test } from 'vitest'
import { Client } from '../client.ts'
import { demo, newcomer } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'

test('who invites somebody is paid once, when that one opens an account, however their code was entered', async () => {
  const sandbox = await startSandbox()
  onTestFinished(() => sandbox.stop())
  const inviter = await new Client(sandbox.url).signIn(demo)
  const { code } = (await inviter.call<{ code: string }>('getDefaultShareLink')).result
  const client = await new Client(sandbox.url).signIn(newcomer)
  expect((await client.call('bindInviteCode', { stockInviteCode: code })).code).toBe(200)
  const { ledger, people } = sandbox.world
  const funds = () => ledger.balance({ uid: people.byEmail(demo.email)!.uid, account: 'FUNDS', coin: 'USDT' })
  const before = funds()
  for (const coin of ['USD', 'EUR']) await client.steer('bank-account', { user: newcomer.email, coin })
  expect(funds().minus(before).toFixed()).toBe('10')
  expect((await inviter.call('getMyInvite')).result).toMatchObject({ invitedFriends: 1, todayCommission: '10' })
})

test('who registered with the code of a friend is bound to it, and to no other', async () => {
  const sandbox = await startSandbox()
  onTestFinished(() => sandbox.stop())
  const friend = await new Client(sandbox.url).signIn(demo)
  const { inviteCode } = (await friend.call<{ inviteCode: string }>('getInviteCode')).result
  sandbox.world.people.byEmail(newcomer.email)!.invitedWith = inviteCode.toLowerCase()
  const client = await new Client(sandbox.url).signIn(newcomer)
  const bound = { stockInviteCode: inviteCode, contractInviteCode: inviteCode }
  expect((await client.call('getBindingInfo')).result).toEqual(bound)
  expect((await client.call('bindInviteCode', { stockInviteCode: inviteCode })).code).toBe(400)
})
