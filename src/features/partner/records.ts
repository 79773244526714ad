import type { Figure } from '@/lib/decimal'

/** What came of the user's invitations; the money is in USDT. */
export interface InviteResults {
  invitedFriends?: number
  todayCommission?: Figure
  pendingSettlement?: Figure
}

export interface AgentApplication {
  /** E-mail address or id of the account that applies. */
  registerEmail: string
  name: string
  telegram: string
  email?: string
  /** Where the applicant is heard, as JSON: a list of networks, each with its link. */
  influenceProof: string
  /** Addresses of pictures, as JSON. */
  tradeVolumeProof: string
  /** 1 creators, 2 agents. */
  applicationSource: 1 | 2
}

declare module '@/api/operations' {
  interface Operations {
    getMyInvite: { sends: object; gives: InviteResults | null }
    getMyLevel: { sends: object; gives: { level?: string } | null }
    applyAgent: { sends: AgentApplication; gives: null }
    applyAgentWithoutLogin: { sends: AgentApplication; gives: null }
  }
}
