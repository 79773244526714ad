import { defineStore } from 'pinia'
import { $api } from '@/api'
import { t } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { forThisLogin, useSession } from './session'
import { sessionEnd } from './session-life'

/** After a minute the rate is asked for anew; after five without an answer it is unknown. */
const [rateLife, longestLife] = [60_000, 5 * 60_000]

/** Choices are sent one after the other, so that the platform ends with the newest; those between are left out. */
let sending: Promise<unknown> = Promise.resolve()
let newest: string | undefined

/** The currency in which the user reads prices, and what a dollar is worth in it. */
export const usePricing = defineStore('pricing', {
  state: () => ({
    rates: {} as Record<string, { rate: Figure; time: number }>,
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
      newest = coin
      const send = async () => (newest === coin ? forThisLogin($api.getCoinLike({ coin })) : undefined)
      const sent = sending.then(send)
      sending = sent
      const reply = await sent
      if (!reply) return undefined
      if (reply.code !== 200) return reply.msg || t('nt.requestFailed')
      const session = useSession()
      session.forgetFetchedUser()
      session.setUserInfo({ coinLike: coin })
      await this.loadRate()
      return undefined
    },
    /** Asks for the rate again when it is a minute old, or at once when the user refreshes. */
    async loadRate({ force = false } = {}): Promise<void> {
      const { coin } = this
      const age = Date.now() - (this.rates[coin]?.time ?? 0)
      if (coin === 'USD' || (age < rateLife && !force)) return
      const reply = await $api.exchangeRate({ fromCoin: 'USD', toCoin: coin }, { isQuiet: true })
      const rate = reply?.code === 200 ? reply.result?.result?.[coin] : undefined
      if (dec.isPositive(rate)) this.rates[coin] = { rate, time: Date.now() }
      else if (age > longestLife) delete this.rates[coin]
    },
  },
})

sessionEnd.add(() => (newest = undefined))
