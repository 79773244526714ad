/*
 * An answer from the source flows into the offers, each new list of offers resets the choice, and
 * submitting adds the offers that are still chosen. Choices are kept by title, which is all that
 * toggling and filtering compare. Without a login, submitting leads to the login page and adds
 * nothing.
 */
import { computed, ref, watch } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { useFavourites } from './favourites'
import type { Offer, OfferSource } from './offers'

/** Proposes favourites, all chosen at first, and adds those that the user leaves chosen. */
export function usePicker(source: () => OfferSource, onAdded: () => void) {
  const favourites = useFavourites()
  const proposed = useLoaded((_, options) => source().load(options), {
    of: () => source().name,
    visitors: true,
    // Newer proposals would undo the user's choice.
    lifetime: Infinity,
  })
  const offers = computed(() => proposed.answer.value ?? [])
  const chosen = ref(new Set<string>())
  // This waits for the offers to change, so nothing is chosen before the first answer.
  watch(offers, present => (chosen.value = new Set(present.map(offer => offer.title))))

  function toggle({ title }: Offer): void {
    if (!chosen.value.delete(title)) chosen.value.add(title)
  }

  const submit = useSubmit(async () => {
    if (!useSession().isLogin) return void router.push({ name: 'login' })
    const wanted = offers.value.filter(offer => chosen.value.has(offer.title))
    if (!wanted.length) return showToast(t('ct.selectCurrencyNew'))
    const replies = await Promise.all(wanted.map(offer => favourites.add(offer.of)))
    const refusal = replies.find(reply => reply && reply.code !== 200)
    // One refusal doesn't undo the rest: after replies of 200 and a refusal, the refusal is shown
    // and onAdded still runs.
    if (refusal) showRefusal(refusal)
    else if (replies.every(Boolean)) showToast(t('ct.us.addSelectionSuccess'), { icon: 'success' })
    if (replies.some(reply => reply?.code === 200)) onAdded()
  })

  return { proposed, offers, chosen, toggle, submit }
}
