declare module '@/api/operations' {
  interface Operations {
    /** Sets the login password or the payment PIN of whoever owns the address. */
    changePasswordByEmail: {
      sends: { email: string; password: string; captcha: string; passwordType: 'login' | 'pay' }
      gives: null
    }
  }
}

export {}
