export interface Feedback {
  scene: string
  category: string
  description: string
  email: string
  /** Addresses of pictures. */
  images: string[]
}

declare module '@/api/operations' {
  interface Operations {
    submitFeedback: { sends: Feedback; gives: null }
    /** From 1 to 10, once for each user. */
    submitRating: { sends: { score: number }; gives: null }
  }
}
