import { handOver } from '@/kit/hand-over'
import { router } from '@/router/router'
import type { C2CAdvert } from './records'

/** The offer's own kind decides where it is taken, whatever list it stood in. */
export function takeOffer(offer: C2CAdvert): void {
  handOver.put('p2pOffer', offer)
  router.push({ name: offer.type === 1 ? 'C2Cbuy' : 'C2Csell' })
}
