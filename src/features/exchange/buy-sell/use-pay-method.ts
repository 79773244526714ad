import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { isCurrency } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { type Asset, useAssets } from '@/money/balance/assets'
import { type CardMethod, firstCurrency, listCardMethods } from '../choices/pay-methods'

export interface CardChoice {
  method: CardMethod
  currency: string
}

/** Dollars where there are any, else what is worth most. */
export function likeliestAsset(assets: Asset[], buying: string): string {
  const usable = assets.filter(({ symbol, available }) => symbol !== buying && dec.isPositive(available))
  const dollars = ['USD', 'USDT', 'USDC']
  const found = dollars.find(dollar => usable.some(({ symbol }) => symbol === dollar))
  return found ?? usable[0]?.symbol ?? (buying === 'USD' ? 'USDT' : 'USD')
}

/** What pays for a purchase: a balance of the funding account, or a card. */
export function usePayMethod(buying: string) {
  const funds = useAssets()
  const fiats = useLoaded((_, options) => $api.getfiats({}, options))
  const chosenAsset = shallowRef<string>()
  const card = shallowRef<CardChoice>()

  // Chosen for the user once: what pays must not change under an amount that is being typed.
  watch(funds.isLoaded, isKnown => isKnown && (chosenAsset.value ??= likeliestAsset(funds.assets.value, buying)))

  return {
    funds,
    /** The provider sells coins alone. */
    cards: computed(() => (isCurrency(buying) ? [] : listCardMethods(fiats.answer.value ?? []))),
    card,
    /** The balance that pays; nothing while a card does, and until balances are known. */
    asset: computed(() => (card.value ? undefined : chosenAsset.value)),
    chooseAsset(symbol: string): void {
      card.value = undefined
      chosenAsset.value = symbol
    },
    chooseCard(method: CardMethod, currency = firstCurrency(method)?.code ?? ''): void {
      card.value = { method, currency }
    },
  }
}

export type PayMethod = ReturnType<typeof usePayMethod>
