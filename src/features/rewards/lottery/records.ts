export interface LotteryPrize {
  id: number | string
  prizeName: string
  prizeImage?: string
}

export interface LotteryEvent {
  id: number | string
  /** Whether draws are open. */
  canDraw: boolean
  /** As they stand on the wheel. */
  prizes: LotteryPrize[]
}

/** Type 5 is no prize. */
export interface LotteryDrawResult {
  prizeId: number | string
  prizeType: number
}

export interface LotteryRecord {
  prizeName: string
  /** With a "T" between day and time. */
  drawTime: string
}

/** Masked by the platform. */
export interface LotteryWinner {
  user: string
  reward: string
}

interface OfEvent {
  eventId: number | string
}

declare module '@/api/operations' {
  interface Operations {
    getLotteryDetail: { sends: OfEvent; gives: LotteryEvent }
    /** How many draws the user has left. */
    getLotteryTimes: { sends: OfEvent; gives: number }
    getWinnerList: { sends: OfEvent; gives: LotteryWinner[] }
    doLottery: { sends: OfEvent; gives: LotteryDrawResult }
    getLotteryRecord: { sends: OfEvent; gives: LotteryRecord[] }
  }
}
