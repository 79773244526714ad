import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import type { PayWith } from './purchase/fees'
import type { CardOrder } from './service'

export interface CardWish {
  value: string
  payWith: PayWith
  coin: string
  chain: string
}

/** `making` until the card was sent, which is `done`. */
export type Step = 'paying' | 'support' | 'email' | 'making' | 'done' | 'expired'

/** An order on its way, as it was made: nothing that is chosen later changes what has to be paid. */
export interface OpenOrder extends CardOrder {
  wish: CardWish
  step: Step
  /** Whose it is: the next user of the phone must not have the card sent to them. A visitor's order has none. */
  uid?: string
  /** Where the card goes, for the buyer to find a slip in it. */
  email?: string
}

/** Of all who use this phone. It outlasts a login, for a buyer may sign in between the payment and the card. */
const key = 'zelvoCardOrders'
const keptOrders = () => storage.get<OpenOrder[]>(key) ?? []

/** A login that was ended from elsewhere leaves its user's id on the phone, which may be in other hands by now. */
export const buyer = () => (signedIn.token ? signedIn.uid : undefined)
export const ownOrders = (): OpenOrder[] => keptOrders().filter(({ uid }) => uid === buyer())

/** What was ordered before signing in goes along with whoever signs in next. */
export function claimOrders(): void {
  const uid = buyer()
  if (uid)
    storage.set(
      key,
      keptOrders().map(order => ({ ...order, uid: order.uid ?? uid })),
    )
}

export function storeOrder(order: OpenOrder, isOpen: boolean): void {
  const others = keptOrders().filter(({ orderNo }) => orderNo !== order.orderNo)
  storage.set(key, isOpen ? [...others, order] : others)
}

/** Nobody has paid for it, as far as the service knows. */
export const isUnpaid = ({ step }: OpenOrder): boolean => ['paying', 'support', 'expired'].includes(step)

/** The user has paid for a card that hasn't been sent yet. */
export const awaitsCard = (): boolean => ownOrders().some(order => !isUnpaid(order))

/** For an account that is closed for good. */
export const forgetOrders = (uid: string | undefined): void =>
  storage.set(
    key,
    keptOrders().filter(order => order.uid !== uid),
  )
