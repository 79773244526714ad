/*
 * Looks up a card by its key and then shows its balance and movements. A successful `lookUp` sets
 * `card`, whose key both lists take as what they belong to; `forget` empties it again. A failed
 * look-up leaves `card` as it was and explains itself in `problem`, while an issuer that isn't
 * served only sets `isUnserved`.
 */
import { computed, ref, shallowRef } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePagedList } from '@/kit/paged-list'
import { useLoaded } from '@/kit/loaded'
import { useSubmit } from '@/kit/submit'
import { type CardKey, type CardMovement, cards, toReply } from '../service'

const pageSize = 15

export interface KnownCard {
  key: CardKey
  last4: string
  status: string
}

/** A card that somebody holds, without a login. Its number is forgotten with the page. */
export function useCard() {
  const card = shallowRef<KnownCard>()
  const problem = ref('')
  /** Cards of some issuers can't be looked up yet. */
  const isUnserved = ref(false)
  const balance = useLoaded((key: CardKey) => toReply(cards.balance(key)), {
    of: () => card.value?.key,
    visitors: true,
    lifetime: 30_000,
  })

  const movements = usePagedList<CardMovement>(
    async (page, isQuiet) => {
      if (!card.value) return undefined
      // Pages count from 1 here and from 0 in the service.
      const outcome = await cards.movements(card.value.key, page - 1, pageSize)
      if ('result' in outcome) {
        const { items = [], total = 0 } = outcome.result
        // With 31 movements, page 2 has a next one (30 < 31) and page 3 has none (45 > 31). The
        // total goes through `Number` before it is compared.
        return { rows: items, total: Number(total), hasNext: page * pageSize < Number(total) }
      }
      // A refusal may come with an empty text, and a lost answer has none: both get the general
      // one.
      if (!isQuiet) showToast(('refused' in outcome && outcome.refused) || t('prepaidCard.txFailed'))
      return undefined
    },
    movement => movement.txId,
    { of: () => card.value?.key, visitors: true, lifetime: 30_000 },
  )

  const refresh = () => Promise.all([balance.load(), movements.reload()])

  const lookUp = useSubmit(
    (key: CardKey) => {
      problem.value = ''
      return cards.lookUp(key)
    },
    {
      done(outcome, key) {
        problem.value = ''
        if ('lost' in outcome) problem.value = t('prepaidCard.networkError')
        else if ('refused' in outcome) problem.value = outcome.refused || t('prepaidCard.gateErrInvalid')
        else if (outcome.result.provider === 'airwallex') isUnserved.value = true
        else {
          // Where the answer leaves them out, the digits come from the number that was entered and
          // the card counts as active.
          const { last4 = key.cardNumber.slice(-4), status = 'ACTIVE' } = outcome.result
          card.value = { key, last4, status }
        }
      },
      onUnknown: () => (problem.value = t('prepaidCard.networkError')),
    },
  )

  function forget(): void {
    card.value = undefined
    isUnserved.value = false
    problem.value = ''
  }

  return { card: computed(() => card.value), problem, isUnserved, balance, movements, lookUp, refresh, forget }
}
