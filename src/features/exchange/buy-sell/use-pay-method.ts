import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { dec } from '@/lib/decimal'
import { type Asset, useAssets } from '@/money/balance/assets'
import { forThisLogin } from '@/store/session'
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
  const cards = shallowRef<CardMethod[]>([])
  const chosenAsset = shallowRef<string>()
  const card = shallowRef<CardChoice>()

  async function loadCards(): Promise<void> {
    const reply = await forThisLogin($api.getfiats({}, { isQuiet: true }))
    if (reply?.code === 200) cards.value = listCardMethods(reply.result ?? [])
  }
  void loadCards()

  // Chosen for the user once: what pays must not change under an amount that is being typed.
  watch(funds.isLoaded, () => (chosenAsset.value ??= likeliestAsset(funds.assets.value, buying)))
  const asset = computed(() => chosenAsset.value ?? likeliestAsset([], buying))

  return {
    funds,
    cards,
    card,
    /** The balance that pays; nothing while a card does. */
    asset: computed(() => (card.value ? undefined : asset.value)),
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
