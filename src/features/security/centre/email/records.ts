declare module '@/api/operations' {
  interface Operations {
    /** The old address is proven by the e-mail check before. */
    updateEmail: { sends: { newEmail: string; newEmailCaptcha: string }; gives: null }
  }
}

export {}
