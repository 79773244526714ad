import { computed, reactive, ref, watch } from 'vue'
import { $api } from '@/api'
import { useCheckFirst } from '@/features/security'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { useUnsent } from '@/kit/unsent'
import type { Rail } from '@/lib/currencies'
import { router } from '@/router/router'
import { privateDraft } from '@/store/session-keys'
import { areasOf } from './choices'
import {
  createPayee,
  emptyEntries,
  fieldsOf,
  findProblem,
  findProblems,
  type NewPayee,
  offeredRails,
  type PayeeField,
} from './payee'

/** A payee while it is typed in: what is asked for follows the currency and the way of transfer. */
export function useNewPayee({ symbol = 'USD', sharedAccountId }: { symbol?: string; sharedAccountId?: string }) {
  const coin = symbol.toUpperCase()
  const channels = useLoaded((_: true, options) => $api.getWithdrawChannel({}, options), { lifetime: 600_000 })
  /** As they were when the form began: no way is taken from somebody who fills it in. */
  const rails = ref<Rail[]>()
  const unsent = useUnsent(`${privateDraft}payee:${coin}`, (): NewPayee | undefined =>
    entries.bankName || entries.receiverName ? payee : undefined,
  )
  const before = unsent.take()
  const payee = reactive<NewPayee>({
    coin,
    rail: 'SWIFT',
    type: 'INDIVIDUAL',
    relation: 'SELF',
    entries: emptyEntries(),
    ...before,
    isForBalance: Boolean(sharedAccountId),
  })
  watch(
    channels.state,
    state => {
      if (rails.value || (state !== 'ready' && state !== 'failed')) return
      rails.value = offeredRails(coin, channels.answer.value ?? undefined)
      if (!before || !rails.value.includes(payee.rail)) payee.rail = rails.value[0] ?? 'SWIFT'
    },
    { immediate: true },
  )

  const { entries } = payee
  watch(
    () => payee.rail,
    rail => {
      const areas = areasOf(rail)
      if (!areas.includes(entries.bankArea)) entries.bankArea = areas.length === 1 ? (areas[0] ?? '') : ''
    },
    { immediate: true },
  )
  // A state of one country means nothing in another.
  watch(
    () => entries.country,
    () => (entries.state = ''),
  )
  watch(
    () => entries.bankCountry,
    () => (entries.bankState = ''),
  )

  const wasTried = ref(false)
  const left = reactive(new Set<PayeeField>())

  /** Some platforms want to know first that it is the user. */
  const needsCheck = useCheckFirst('verify')
  const save = useSubmit(
    async () => {
      wasTried.value = true
      if (Object.keys(findProblems(payee)).length) return 'incomplete'
      const reply = await $api.createCounterParty(createPayee(payee))
      if (!reply) return undefined
      if (needsCheck(reply, () => save.run())) return 'refused'
      if (reply.code !== 200) return (showRefusal(reply, t('fiatBankNew.addFailed')), 'refused')
      showToast(t('fiatBankNew.addSuccess'), { icon: 'success' })
      return 'saved'
    },
    {
      done: outcome => outcome === 'saved' && router.back(),
      onUnknown: () => showToast(t('fiatBank.payeeUnknown')),
    },
  )

  return {
    payee,
    loading: channels,
    rails,
    fields: computed(() => fieldsOf(payee.rail)),
    /** In words, once the user has left the field or tried to save. */
    problemOf(field: PayeeField): string | undefined {
      const isDue = wasTried.value || (left.has(field) && entries[field] !== '')
      const problem = isDue ? findProblem(field, payee) : undefined
      return problem && t(problem.text, { example: problem.example })
    },
    leave: (field: PayeeField) => void left.add(field),
    save,
  }
}
