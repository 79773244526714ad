import { computed, ref, shallowRef, watch } from 'vue'
import { usePage } from '@/host/page'
import { changesIn } from '@/kit/choice'
import { handOver } from '@/kit/hand-over'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import type { C2CPayMethodForm, PayType } from '../records'
import { homeCurrency, readCurrency } from '../region'
import { createRequest, findProblems, firstFree, startForm } from './form'
import { payMethodOf } from './methods'
import { usePayInfo } from './pay-info'
import { isPayTypeSaved } from './saved'

/** Adds an account or changes the one that is saved for its way of payment: the platform keeps one of each. */
export function useAccountForm() {
  const { options } = usePage()
  const session = useSession()
  const { info, state, load } = usePayInfo()
  const given = payMethodOf(Number(options.type))
  const home = computed(() => homeCurrency(session.ipCountry))
  const currency = ref(given?.currency ?? readCurrency(options.currency))
  const form = shallowRef<C2CPayMethodForm>()
  /** With what the form began. */
  let saved: C2CPayMethodForm | undefined
  const showsProblems = ref(false)
  const verifiedName = computed(() => session.userAuthInfo.name?.trim() ?? '')

  function choose(type: PayType): void {
    if (!info.value) return
    currency.value = payMethodOf(type)?.currency
    showsProblems.value = false
    form.value = saved = startForm(type, info.value, verifiedName.value)
  }
  const chooseCurrency = (code: string) => info.value && choose(firstFree(code, info.value))

  // What the user has typed stays. Until then the form follows the account, which another phone may change: whole, for a
  // number belongs to its bank.
  watch(info, () => {
    if (!info.value) return
    if (form.value && saved) {
      if (!Object.keys(changesIn(form.value, saved)).length) choose(form.value.payType)
    } else if (given) choose(given.id)
    else chooseCurrency(currency.value || home.value)
  })
  watch(verifiedName, name => name && form.value && (form.value = { ...form.value, name }))
  void session.getIpInfo()
  void session.getUserAuthInfo()

  const problems = computed(() => (form.value ? findProblems(form.value) : {}))
  const isRight = computed(() => Object.keys(problems.value).length === 0)
  const isSaved = computed(() => Boolean(info.value && form.value && isPayTypeSaved(info.value, form.value.payType)))

  /** The mailed code comes last; the page that asks for it sends the account. */
  function send(): void {
    if (!form.value || !isRight.value) return
    handOver.put('p2pChange', { type: 'c2cPayAddUpdate', body: createRequest(form.value) })
    router.push({ name: 'c2cEmailVerify' })
  }

  return {
    state,
    load,
    form,
    currency,
    isGiven: given !== undefined,
    isFromOrder: options.from === 'order',
    isVerified: computed(() => verifiedName.value !== ''),
    isSaved,
    isRight,
    problems: computed(() => (showsProblems.value ? problems.value : {})),
    choose,
    chooseCurrency,
    /** Shows what is wrong, and answers whether nothing is. */
    check(): boolean {
      showsProblems.value = true
      return isRight.value
    },
    send,
  }
}
