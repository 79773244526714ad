/** Another user of the app, as the platform names them to a payer. */
export interface FoundUser {
  uid: string
  userName: string
  email: string
  avatar: string
}

declare module '@/api/operations' {
  interface Operations {
    /** Exactly one of the two is given. */
    getWithdrawDestinationUserInfo: {
      sends: { email: string | null; frontUid: string | null }
      gives: FoundUser
    }
  }
}
