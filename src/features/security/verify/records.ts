declare module '@/api/operations' {
  interface Operations {
    emailCodeCompare: { sends: { email: string; code: string }; gives: null }
    /** A right code of a new authenticator binds it. */
    userMfaVerifyCode: {
      sends: { code: string }
      gives: {
        /** @also valid */
        googleValid: boolean
        msg: string
      }
    }
    /** 1 right, -1 wrong, -11 locked after too many. */
    checkPassword: { sends: { password: string; passwordType: 'LOGIN' | 'PAY' }; gives: { resultCode: number } }
    /** Compares the proof that this phone keeps of its owner's face. */
    compareFace: { sends: { token: string }; gives: null }
  }
}

export {}
