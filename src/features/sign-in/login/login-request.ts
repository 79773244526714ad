import type { Parameters } from '@/api'
import { encryptPassword } from '@/api/encrypt'

/** Fails when the password can't be encrypted: it never leaves the app in another form. */
export async function createLoginRequest(
  { email, verificationCode }: { email: string; verificationCode: string },
  { password, isPasswordLogin }: { password: string; isPasswordLogin: boolean },
): Promise<Parameters> {
  const common = { loginType: 'email', verifyType: isPasswordLogin ? 0 : 1, area: '+86', email }
  if (!isPasswordLogin) return { ...common, captcha: verificationCode }
  const encrypted = await encryptPassword(password, { email })
  if (!encrypted) throw new Error('EncryptFailed')
  return { ...common, password: encrypted }
}
