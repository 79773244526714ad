import { expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { $api } from '@/api'
import { mount } from '../../../../scripts/mount'
import BindInvitePopup from './BindInvitePopup.vue'

const reply = <Result = null>(code: number, result = null as Result) => ({ code, msg: 'No such code', result })

test.each([
  ['taken', reply(200), {}, true, ''],
  ['refused', reply(400), {}, false, 'No such code'],
  ['lost on its way back', undefined, { contractInviteCode: 'ZB1' }, true, ''],
  ['lost on its way there', undefined, { contractInviteCode: '' }, false, 'inviteCodeError.failed'],
])('a code that is %s', async (_, answer, bindings, isBound, problem) => {
  const bind = vi.spyOn($api, 'bindInviteCode').mockResolvedValue(answer)
  vi.spyOn($api, 'getBindingInfo').mockResolvedValue(reply(200, bindings))
  const popup = ref<InstanceType<typeof BindInvitePopup>>()
  const onSuccess = vi.fn()
  mount(() => h(BindInvitePopup, { ref: popup, onSuccess }))
  popup.value!.open(false, '2')
  await nextTick()

  const field = document.querySelector('input')!
  field.value = 'zb1'
  field.dispatchEvent(new Event('input'))
  const confirm = [...document.querySelectorAll('button')].find(
    ({ textContent }) => textContent?.trim() === 'ct.confirm',
  )!
  confirm.click()
  confirm.click()
  await new Promise(resolve => setTimeout(resolve))
  expect(bind).toHaveBeenCalledExactlyOnceWith({ contractInviteCode: 'zb1' }, expect.anything())
  expect(onSuccess).toHaveBeenCalledTimes(isBound ? 1 : 0)
  expect(document.querySelector('[role=alert]')?.textContent ?? '').toBe(problem)
})
