import { encryptPassword } from '@/api/encrypt'
import type { EmailLogin } from '../records'

/** Fails when the password can't be encrypted: it never leaves the app in another form. */
export async function createLoginRequest(
  { email, verificationCode }: { email: string; verificationCode: string },
  { password, isPasswordLogin }: { password: string; isPasswordLogin: boolean },
): Promise<EmailLogin> {
  const common = { loginType: 'email', area: '+86', email } as const
  if (!isPasswordLogin) return { ...common, verifyType: 1, captcha: verificationCode }
  const encrypted = await encryptPassword(password, { email })
  if (!encrypted) throw new Error('EncryptFailed')
  return { ...common, verifyType: 0, password: encrypted }
}
