/** What proves who signs in. The password travels encrypted. */
type Proof = { verifyType: 0; password: string } | { verifyType: 1; captcha: string }

export type EmailLogin = { loginType: 'email'; area: string; email: string } & Proof

/** The login token of this phone from when face sign-in was switched on. */
export interface FaceLogin {
  loginType: 'face'
  faceId: string
  oldToken: string
}

/** All that sign somebody in give the new login token. */
declare module '@/api/operations' {
  interface Operations {
    login: { sends: EmailLogin | FaceLogin; gives: string }
    register: {
      sends: { registerType: 'email'; area: string; email: string; captcha: string; inviteCode: string }
      gives: string
    }
    /** With an account at another company. */
    signUpAndSignIn: {
      sends: { signType: 'oauth_google'; token: string; userBehavior: 'login' | 'register'; inviteCode?: string }
      gives: string
    }
    /** The code stays good for the new password, which follows. */
    findBackPasswordEmailCodeCompare: { sends: { email: string; code: string }; gives: null }
    forgotPassByEmail: {
      sends: { email: string; captcha: string; password: string; passwordType: 'login' }
      gives: string
    }
    /** The older way, without encryption. */
    setLoginPassword: { sends: { password: string }; gives: null }
  }
}
