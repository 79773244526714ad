import type { Figure } from '@/lib/decimal'

/** Nothing while it isn't known. */
export type Flag = boolean | undefined

export interface UserInfo {
  /** @told */
  uid?: string
  name?: string
  /** @told */
  userName?: string
  email?: string
  /** @told */
  avatar?: string
  /**
   * The currency in which the user reads prices.
   * @told
   */
  coinLike?: string
  fiat?: boolean
  fait?: boolean
  /**
   * "1" when face sign-in is on; nothing when it was never set up.
   * @told
   */
  faceId?: string | null
  mfaSet?: Flag
  loginPassSet?: Flag
  tradePassSet?: Flag
  limitContractLeverage?: Flag
  ipInGeoBlockArea?: Flag
  idInGeoBlockArea?: Flag
  hasRiskDisclosure?: Flag
  riskAssessmentQuestionnairePassed?: Flag
  hasHighLevelAuthKyc?: Flag
  limitedByGeoBlockArea?: Flag
  stockLimitedByGeoBlockArea?: Flag
  contractLimitedByGeoBlockArea?: Flag
}

/** @told */
export interface UserAuthInfo {
  status?: '' | 'INIT' | 'PASS' | 'NO_PASS'
  applyForCf?: Flag
  kyc?: Flag
  kyb?: Flag
  name?: string
  /** Why the platform refused. */
  failMessage?: string
  country?: string
  visaCountry?: string
  documentType?: number | string
  idNumber?: string
  /** Three letters, such as "CHN". */
  nationality?: string
  documentFrontUrl?: string
  documentBackUrl?: string
}

/** What the platform always tells of a verification. */
interface ToldVerification {
  status: '' | 'INIT' | 'PASS' | 'NO_PASS'
  applyForCf: boolean | number
  kyc: boolean | number
  kyb: boolean | number
}

export interface BankApplicationStatus {
  /** 0 none, 1 submitted, 2 opened, 3 person's application incomplete, 4 refused, 5 opening, 6 company's incomplete. */
  status: number
  /**
   * Set by the platform's staff; 12 is an opened account.
   * @told
   */
  manualStatus?: number
  /** The application's currency. */
  asset?: string
  /** Set for a company, whatever it travels as. */
  type?: boolean | number
  /** @told */
  applicationId?: string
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

interface Rates {
  /** @told */
  result?: Record<string, Figure>
}

declare module '@/api/operations' {
  interface Operations {
    getUserInfo: { sends: object; gives: UserInfo | null }
    /** How far the user's identity is verified. */
    authInfo: { sends: object; gives: (UserAuthInfo & ToldVerification) | null }
    /** The country of the user's address on the internet. */
    parseIpCountry: { sends: object; gives: { countryCode?: string } | null }
    getAgentStatus: { sends: object; gives: AgentStatus | null }
    /** How far the user's application for a bank account is. */
    applicationStatus: {
      sends: object
      gives: BankApplicationStatus & Required<Pick<BankApplicationStatus, 'asset' | 'type'>>
    }
    /** The language of the platform's own messages. */
    setLg: { sends: { lg: string }; gives: null }
    /** Sets the currency in which the user reads prices. */
    getCoinLike: { sends: { coin: string }; gives: null }
    /** What one of the first is worth, by the code of the second. */
    exchangeRate: {
      sends: { fromCoin: string; toCoin: string }
      gives: Rates | null
    }
  }
}
