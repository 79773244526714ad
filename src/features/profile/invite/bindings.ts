import { shallowRef } from 'vue'
import { $api } from '@/api'

/** The codes by which the user is tied to inviters; an empty one is none. */
export interface InviteBindingInfo {
  stockInviteCode?: string
  contractInviteCode?: string
}

export async function askBindings(): Promise<InviteBindingInfo | undefined> {
  const reply = await $api.getBindingInfo<InviteBindingInfo | null>({})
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
