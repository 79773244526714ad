/** A currency in which the user can read prices. */
export interface PricingCoin {
  id: number | string
  name: string
  fiat: boolean
  symbol: string
  images: string
}

export interface HomeBanner {
  image?: string
  link: string
  /** The card product's banner is drawn by the app. */
  type?: 'zelvoCard'
  title?: string
  subtitle?: string
  btnText?: string
}

/** Where a new user stands in the first-deposit reward; without a stage there is none to be had. */
export interface FundAward {
  userInFundAwardStage?: number | null
  stageRestTime?: number
  beSendEnd?: number
}
