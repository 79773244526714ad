/** The codes by which the user is tied to inviters; an empty one is none. */
export interface InviteBindingInfo {
  stockInviteCode?: string
  contractInviteCode?: string
}

declare module '@/api/operations' {
  interface Operations {
    getBindingInfo: { sends: object; gives: InviteBindingInfo | null }
    /** Binds one of the two codes for good. */
    bindInviteCode: { sends: InviteBindingInfo; gives: null }
  }
}
