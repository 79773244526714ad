import type { C2CAdvert, C2CPayMethodForm, C2CPublishRequest, PayType } from './records'

/** What is sent together with a mailed code, and what the code is for. */
export type CodedChange =
  | { type: 'c2cPayAddUpdate'; body: C2CPayMethodForm }
  | { type: 'deletePay'; body: { payType: PayType } }
  | { type: 'c2cPublishOrder'; body: C2CPublishRequest }

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The offer that the user takes. */
    p2pOffer: C2CAdvert
    p2pChange: CodedChange
    /** A way of payment that the user has just saved, for the form that they left for it. */
    p2pAddedPayType: PayType
    /** An offer as it was published. */
    p2pPublished: C2CPublishRequest
    /** The user has just applied to be a merchant. */
    p2pApplied: true
    /** The number of an order over which the user has just appealed. */
    p2pAppealed: string
  }
}
