import { computed, ref } from 'vue'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { isGoodPin } from '@/lib/pin'
import { sleep } from '@/lib/timing'
import { readRecord } from '@/lib/values'
import type { RouteName } from '@/router/pages'
import { goBackByName, routeNamed, router } from '@/router/router'
import { useSession } from '@/store/session'
import { useChangeSecret } from '../change-secret'
import { useCheckFirst } from '../verify/check-first'

/** Back to where the PIN was missing. A transfer that waits for it is opened again once. */
export function leaveWithPin(backPage?: RouteName, backOptions?: string): void {
  const transferWaits = !backPage && handOver.take('withdrawQxUserSetPassword')
  if (transferWaits) router.push({ name: 'withdrawQxUser', params: handOver.peek('withdrawQxParams') })
  else goBackByName(backPage || 'userInfo', readRecord(backOptions))
}

/** Sets the first payment PIN, or another one. */
export function useSetPin() {
  const { backPage, backOptions } = usePage().options
  const session = useSession()
  const { isOnTop } = usePlace()
  const needsCheck = useCheckFirst('pinCode')
  void session.getUserInfo()
  const isDone = ref(false)
  /** Stays as it was while the page tells that a PIN has been set. */
  const hasPin = computed<boolean>(before => (isDone.value ? Boolean(before) : Boolean(session.userInfo.tradePassSet)))
  const pin = ref('')

  const change = useChangeSecret('PAY', async reply => {
    if (needsCheck(reply, submit)) return
    if (reply.code !== 200) {
      pin.value = ''
      return showRefusal(reply)
    }
    const success = t(hasPin.value ? 'nc.modifySuccess' : 'nc.setSuccess')
    isDone.value = true
    showToast(success)
    // The page on which it was missing goes by the user's record.
    session.forgetFetchedUser()
    void session.getUserInfo()
    await sleep(1000)
    if (isOnTop()) leaveWithPin(routeNamed(backPage), backOptions)
  })

  async function submit(): Promise<void> {
    if (pin.value.length < 6) return showToast(t('pinCodeUpdata.input6Pin'))
    if (isGoodPin(pin.value)) return void (await change.run(pin.value))
    pin.value = ''
    showToast(t('pinCodeUpdata.noRepeat'))
  }
  return { hasPin, pin, busy: change.busy, submit }
}
