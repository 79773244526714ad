import IconCard from '~icons/ph/credit-card'
import IconSwap from '~icons/ph/swap'
import IconPeople from '~icons/ph/users-three'
import { type Offers, onChainDeposit } from '../menu/methods'

/** All ways to get coins, from outside or for other money. */
export const walletOffers: Offers = {
  1: [
    onChainDeposit,
    { title: 'wallet.quickBuy', text: 'wallet.quickBuyDesc', icon: IconCard, page: { name: 'quickBuy' } },
    { title: 'wallet.c2c', text: 'wallet.c2cDesc', icon: IconPeople, page: { name: 'C2C' } },
    { title: 'Swap.title', text: 'ct.supportDigitalToFiat', icon: IconSwap, page: { name: 'swap' } },
  ],
  2: [],
}
