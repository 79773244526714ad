import { t } from '@/i18n'
import { isClosed, type Way } from '@/money/networks/networks'
import type { Network } from '@/money/networks/records'

/** What the pages after a choice are told of a coin. */
export interface ChosenCoin {
  symbol: string
  name: string
  image?: string
  fiat?: boolean
}

/** Only the page with the user's addresses takes coins in. */
export const wayTo = (targetPage?: string): Way => (targetPage === 'addCapital' ? 'deposit' : 'withdraw')

/** The one that needs no choosing. Where others are closed, the user sees so first. */
export const soleNetwork = (networks: Network[]): Network | undefined =>
  networks.length === 1 ? networks.find(network => !isClosed(network)) : undefined

/** What the page after the choice is told of a network. */
export const networkOptions = ({ network, logo, arriveTime }: Network) => ({
  network,
  networkIcon: logo,
  arriveTime: Number(arriveTime) > 0 ? arriveTime : null,
})

/** How long a network takes; nothing when the platform doesn't say. */
export const arrivalText = (minutes: unknown): string | undefined =>
  Number(minutes) > 0 ? t('nt.estimatedArrivalInMinutes', { minutes: Number(minutes) }) : undefined
