declare module '@/api/operations' {
  interface Operations {
    /** Each address is proven by a code that went there. */
    changeEmail: {
      sends: { oldEmail: string; oldEmailCaptcha: string; newEmail: string; newEmailCaptcha: string }
      gives: null
    }
  }
}

export {}
