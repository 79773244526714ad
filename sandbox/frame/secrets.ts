import { constants, createPublicKey, generateKeyPairSync, type KeyObject, privateDecrypt } from 'node:crypto'

let pair: { publicKey: string; privateKey: KeyObject } | undefined

function keys() {
  if (pair) return pair
  const { privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 })
  const publicKey = createPublicKey(privateKey).export({ type: 'spki', format: 'der' }).toString('base64')
  return (pair = { publicKey, privateKey })
}

/** The key with which the app encrypts passwords and PINs, as base64 text. */
export const publicKey = (): string => keys().publicKey

/** The clear text of an encrypted password or PIN; null when it is empty or cannot be read. */
export function decrypt(ciphertext: unknown): string | null {
  if (typeof ciphertext !== 'string' || ciphertext === '') return null
  try {
    // Node refuses PKCS #1 v1.5 for decryption, so the padding is taken off here: 00 02, filler, 00, text.
    const padding = constants.RSA_NO_PADDING
    const block = privateDecrypt({ key: keys().privateKey, padding }, Buffer.from(ciphertext, 'base64'))
    const end = block.indexOf(0, 2)
    if (block[0] !== 0 || block[1] !== 2 || end < 10) return null
    return block.subarray(end + 1).toString('utf8') || null
  } catch {
    return null
  }
}
