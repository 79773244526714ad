import { ref } from 'vue'
import { $api } from '@/api'
import { phone } from '@/host/phone'
import { system } from '@/host/system'

/** Whether Google and face sign-in are offered: the platform can switch them off for one version on iPhones. */
export function useExtraOptions() {
  const isShown = ref(phone.platform !== 'ios')

  async function getCheckVersion(): Promise<void> {
    const reply = await $api.iosVersion({ key: 'ios_apple_pay_version' })
    isShown.value = reply?.code === 200 && reply.result?.value !== system.appVersion
  }

  if (phone.platform === 'ios') void getCheckVersion()
  return isShown
}
