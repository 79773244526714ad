import type { Figure } from '@/lib/decimal'

/** A flag as the platform sends it. */
export type Flag = boolean | number | string | null | undefined

export const isOne = (flag: unknown) => String(flag) === '1'

export interface UserInfo {
  uid?: string
  name?: string
  userName?: string
  email?: string
  avatar?: string
  /** The currency in which the user reads prices. */
  coinLike?: string
  fiat?: boolean
  fait?: boolean
  faceId?: string
  mfaSet?: Flag
  loginPassSet?: Flag
  tradePassSet?: Flag
  limitContractLeverage?: Flag
  ipInGeoBlockArea?: Flag
  idInGeoBlockArea?: Flag
  hasRiskDisclosure?: Flag
  riskAssessmentQuestionnairePassed?: Flag
  [field: string]: unknown
}

export interface UserAuthInfo {
  status?: 'INIT' | 'PASS' | 'NO_PASS'
  applyForCf?: Flag
  kyc?: Flag
  kyb?: Flag
  name?: string
  [field: string]: unknown
}

export interface LangState {
  /** The language in force. */
  lang: string
  /** What the user chose: "auto" or a code. */
  langSetting: string
}

export interface AgentStatus {
  isAgent: boolean
  status: string | null
}

export interface GlobalNoticeState {
  show: boolean
  type: number | string
  title: string
  subTitle: string
  link: string
  linkType: number | string
  endTime: number | string
  content: string
  noticePayload: unknown
}

declare module '@/api/operations' {
  interface Operations {
    /** Sets the currency in which the user reads prices. */
    getCoinLike: { sends: { coin: string }; gives: null }
    /** What one of the first is worth, by the code of the second. */
    exchangeRate: {
      sends: { fromCoin: string; toCoin: string }
      gives: { result?: Record<string, Figure> } | null
    }
  }
}
