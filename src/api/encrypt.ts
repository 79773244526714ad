import type { JSEncrypt } from 'jsencrypt'
import { patience } from '@/host/http'
import { $api } from './index'

declare module './operations' {
  interface Operations {
    getPublicKey: { sends: { email?: string }; gives: string }
  }
}

let lastCiphertext = ''

const lost = 'no answer'

/** True when nothing was encrypted because no answer came, of which the user has been told already. */
export const wasLost = (error: unknown): boolean => error instanceof Error && error.cause === lost

/**
 * Encrypts a password or PIN with the platform's current key. An empty result means that the key did not serve.
 * With `refresh` false the last ciphertext made anywhere is given, whatever the text: nothing in the app asks for it.
 */
export async function encryptPassword(text: string, { refresh = true, email = '' } = {}): Promise<string> {
  if (!refresh && lastCiphertext) return lastCiphertext
  // What is encrypted is sent, and nothing is once the user has heard that there is no answer.
  const options = { signal: AbortSignal.timeout(patience) }
  const [reply, encryptor] = await Promise.all([$api.getPublicKey(email ? { email } : {}, options), createEncryptor()])
  if (!reply) throw new Error('EncryptFailed', { cause: lost })
  if (reply.code !== 200) throw new Error('EncryptFailed')
  encryptor.setPublicKey(reply.result)
  lastCiphertext = encryptor.encrypt(text) || ''
  return lastCiphertext
}

async function createEncryptor(): Promise<JSEncrypt> {
  return new (await import('jsencrypt')).JSEncrypt()
}

export function forgetCiphertext(): void {
  lastCiphertext = ''
}
