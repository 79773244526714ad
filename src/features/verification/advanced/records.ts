/** What the outside provider checks: a person's document and face, or a company. */
export type VerificationLevel = 'id-and-liveness' | 'basic-kyb-level'

declare module '@/api/operations' {
  interface Operations {
    /** Gives a record with the provider's `token`, as text. */
    getAccToken: { sends: { levelName: VerificationLevel; isReset: 0 | 1; uid: string }; gives: string }
    /** The id of the latest application; empty without one. */
    getWebHookResult: { sends: { level: 'kyc' | 'kyb' }; gives: string }
    /** The provider's record of an application, as text. */
    getApplicantInfo: { sends: { applicationId: string; level: 'kyc' | 'kyb' }; gives: string }
  }
}
