import type { createSubmission } from './details/details'
import type { RecognisedCard } from './recognised'

declare module '@/api/operations' {
  interface Operations {
    /** Reads an identity card. */
    kycApplyInfoReback: {
      sends: { documentFrontUrl: string; documentBackUrl: string }
      gives: RecognisedCard
    }
    /** Submits the user's details for review. */
    kycAdd: { sends: ReturnType<typeof createSubmission>; gives: null }
  }
}
