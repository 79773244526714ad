import type { Figure } from '@/lib/decimal'
import type { Milliseconds } from '@/lib/times'

/** What the platform gives for the answers. */
export interface SurveyReward {
  /** -1: nothing, the withdrawal goes on. Empty or 0: nothing more today. Else the coupon that the user has got. */
  couponId?: string | number | null
  couponName?: string
  /** In dollars. */
  couponValue?: Figure
  couponType?: number
  /** Usable from and until. */
  activeTime?: Milliseconds
  limitTime?: Milliseconds
}

declare module '@/api/operations' {
  interface Operations {
    getQuestionnaireSwitchStatus: { sends: object; gives: { questionnaireEnabled: boolean } }
    questionnaireSubmit: {
      sends: {
        /** Of the withdrawal. */
        amount: string
        reasonKeys: string[]
        reasonContents: string[]
        /** 1 an iPhone, 2 any other. */
        clientType: 1 | 2
      }
      gives: SurveyReward
    }
  }
}
