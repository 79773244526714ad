import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mount } from '../../../../scripts/mount'
import InviteRow from './InviteRow.vue'

test.each([
  ['a code for stocks', { stockInviteCode: 'ZB1', contractInviteCode: '' }, 'userInfo.bound'],
  ['a code for contracts, which is bound elsewhere', { contractInviteCode: 'ZB1' }, 'userInfo.unbound'],
  ['no answer', undefined, '--'],
])('with %s the row reads as it is', async (_, result, state) => {
  vi.spyOn($api, 'getBindingInfo').mockResolvedValue(result && { code: 200, msg: '', result })
  const { host } = mount(() => h(InviteRow))
  await expect.poll(() => host.querySelector('.value')?.textContent).toBe(state)
})
