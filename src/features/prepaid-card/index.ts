/** Who closes their account reads that a card is on its way, and leaves no order behind. */
export { awaitsCard, forgetOrders } from './orders'
