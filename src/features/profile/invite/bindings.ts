import { shallowRef } from 'vue'
import { $api } from '@/api'
import type { InviteBindingInfo } from './records'

export async function askBindings(): Promise<InviteBindingInfo | undefined> {
  const reply = await $api.getBindingInfo({})
  return reply?.code === 200 ? (reply.result ?? {}) : undefined
}

/** For places that open `BindInvitePopup`; `load` again after its `success`. Absent until the platform has told. */
export function useInviteBindings() {
  const bindingInfo = shallowRef<InviteBindingInfo>()
  async function load(): Promise<void> {
    bindingInfo.value = (await askBindings()) ?? bindingInfo.value
  }
  void load()
  return { bindingInfo, load }
}
