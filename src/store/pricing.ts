import { defineStore } from 'pinia'
import { $api } from '@/api'
import { priceText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { useSession } from './session'

const rateLife = 60_000

/** The currency in which the user reads prices, and what a dollar is worth in it. */
export const usePricing = defineStore('pricing', {
  state: () => ({
    rates: {} as Record<string, { rate: Figure; until: number }>,
  }),
  getters: {
    coin: () => useSession().coinLike,
    /** Unknown until it has arrived. */
    rate(): Figure | undefined {
      return this.coin === 'USD' ? 1 : this.rates[this.coin]?.rate
    },
  },
  actions: {
    /** Saves the choice; every figure follows once the platform has taken it. Gives the platform's refusal, if any. */
    async savePricingCoin(coin: string): Promise<string | undefined> {
      const reply = await $api.getCoinLike({ coin })
      if (!reply) return undefined
      if (reply.code !== 200) return reply.msg
      const session = useSession()
      session.forgetFetchedUser()
      session.setUserInfo({ coinLike: coin })
      await this.loadRate()
      return undefined
    },
    /** Asks for the rate again when it is a minute old, or at once when the user refreshes. */
    async loadRate({ force = false } = {}): Promise<void> {
      const { coin } = this
      const isFresh = (this.rates[coin]?.until ?? 0) > Date.now()
      if (coin === 'USD' || (isFresh && !force)) return
      const reply = await $api.exchangeRate<{ result?: Record<string, Figure> } | null>({
        fromCoin: 'USD',
        toCoin: coin,
      })
      const rate = reply?.code === 200 ? reply.result?.result?.[coin] : undefined
      if (dec.isPositive(rate)) this.rates[coin] = { rate: rate!, until: Date.now() + rateLife }
      else if (!isFresh) delete this.rates[coin]
    },
    /** A price in dollars as the user reads it; "--" as long as the rate is unknown. */
    priceText(dollars: Figure): string {
      const price = dec.mul(dollars, this.rate)
      return price === undefined ? '--' : priceText(this.coin, price)
    },
  },
})
