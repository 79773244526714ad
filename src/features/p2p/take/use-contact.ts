import { computed, reactive, watch } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { C2CContactInfo } from '../records'

/** How the other side of an order can reach the user. It begins with what was used last. */
export function useContact() {
  const { answer: saved } = useLoaded((_, options) => $api.getContactInformation({ operType: 'list' }, options))
  const form = reactive<{ key?: C2CContactInfo['key']; value: string }>({ value: '' })
  watch(saved, contacts => {
    const [newest] = Object.values(contacts ?? {})
      .filter(contact => contact?.value)
      .toSorted((a, b) => b.ut - a.ut)
    // What the user has chosen or typed stays, and so does a field that they have emptied.
    if (newest && !form.key && !form.value) Object.assign(form, { key: newest.key, value: newest.value })
  })

  const contact = computed((): C2CContactInfo | undefined => {
    const { key, value } = form
    return key && value ? { key, value } : undefined
  })

  return {
    form,
    contact,
    /** What was typed before any type was chosen stays; what belongs to another type doesn't. */
    choose(key: C2CContactInfo['key']): void {
      const typed = form.key ? '' : form.value
      Object.assign(form, { key, value: typed || (saved.value?.[key]?.value ?? '') })
    },
    /** For the next order. This one carries the contact itself, so nothing waits for the answer. */
    remember(): void {
      if (!contact.value) return
      void $api.getContactInformation(
        { operType: 'update', c2cContactInformation: JSON.stringify(contact.value) },
        { isQuiet: true },
      )
    },
  }
}
