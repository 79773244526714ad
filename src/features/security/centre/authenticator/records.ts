/** What an authenticator app needs to know, as the address that it scans. */
export interface NewSecret {
  totpUri: string
  /** One is bound already, and stays in force until the first code of the new one. */
  secretExisted: boolean
}

declare module '@/api/operations' {
  interface Operations {
    userMfaSetupMfaSecret: { sends: object; gives: NewSecret }
    userMfaDeleteSecret: { sends: object; gives: null }
  }
}
