import { isPractice } from '@/config'
import { phone } from './phone'
import { askPerson } from './questions'
import { play } from './stand-in'

/** The sandbox takes the word of its own tokens, which name the test account. */
async function chooseTestAccount(): Promise<string | undefined> {
  const email = await askPerson('googleAccount', undefined)
  return email && `sandbox-google:${email}`
}

async function signInOnPhone(clientId: string): Promise<string | undefined> {
  const { SocialLogin } = await import('@capgo/capacitor-social-login')
  const google = phone.platform === 'ios' ? { iOSClientId: clientId } : { webClientId: clientId }
  await SocialLogin.initialize({ google })
  // Without the question, an iPhone signs in whoever used Google last.
  const { result } = await SocialLogin.login({ provider: 'google', options: { forcePrompt: true } })
  return ('idToken' in result && result.idToken) || undefined
}

/** Only a phone can ask Google, and only for an app that Google knows. */
export const canAskGoogle = (clientId: string) => (phone.isReal ? clientId !== '' : isPractice)

/** Gives the identity token, or nothing when the user cancelled or Google could not be reached. */
export async function signInWithGoogle(clientId: string): Promise<string | undefined> {
  try {
    return await (isPractice && !phone.isReal
      ? play('signInWithGoogle', { clientId }, chooseTestAccount)
      : signInOnPhone(clientId))
  } catch (error) {
    console.warn('the Google sign-in failed', error)
    return undefined
  }
}
