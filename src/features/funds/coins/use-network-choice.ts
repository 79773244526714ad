/*
 * Asks for the networks of a chosen coin and goes on from there: to the list of networks, or
 * straight to the target page when a lone open network settles it. A refusal or an empty list ends
 * in a message, and no page is opened.
 */
import { ref } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLatest } from '@/kit/latest'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { fetchNetworks } from '@/money/networks/networks'
import { router } from '@/router/router'
import { type ChosenCoin, networkOptions, soleNetwork, wayTo } from './way'

/** Leads from a chosen coin to its networks, or past them when there is nothing to choose. */
export function useNetworkChoice(targetPage: 'addCapital' | 'withdraw') {
  const { isOnTop } = usePlace()
  const latest = useLatest()
  /** The coin whose networks are being asked for. */
  const pending = ref<string>()
  const way = wayTo(targetPage)

  async function choose(coin: ChosenCoin): Promise<void> {
    const { symbol } = coin
    pending.value = symbol
    const reply = await latest(fetchNetworks(symbol, way))
    // Pending is left alone here, for by now it may name a coin that was chosen later.
    if (!reply) return
    pending.value = undefined
    const { answer } = reply
    if (!answer || !isOnTop()) return
    if (answer.code !== 200) return showRefusal(answer)
    const networks = answer.result
    if (!networks.length) {
      return showToast(t(way === 'deposit' ? 'coins.noDeposit' : 'nt.withdrawNotSupported', { symbol }))
    }
    const sole = soleNetwork(networks)
    // A single network that is closed also leads to the list, where the user sees why.
    if (!sole) router.push({ name: 'network', params: { ...coin, targetPage } })
    else
      router.push({
        name: targetPage,
        params: { ...coin, ...networkOptions(sole), showTis: way === 'withdraw' || null },
      })
  }

  return { pending, choose }
}
