// @vitest-environment node
import { expect, onTestFinished, test } from 'vitest'
import { Client } from '../client.ts'
import { demo, newcomer } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'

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
