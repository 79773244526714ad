/** @told */
export interface HomeBanner {
  image?: string
  link: string
  title?: string
}

/**
 * Where a new user stands in the first-deposit reward; without a stage there is none to be had.
 * @told
 */
export interface FundAward {
  userInFundAwardStage?: number | null
  stageRestTime?: number
  beSendEnd?: number
}

declare module '@/api/operations' {
  interface Operations {
    bannerList: { sends: { type: string }; gives: HomeBanner[] }
    getUserInFundAwardInfo: { sends: object; gives: FundAward | null }
  }
}
