/*
 * A small client that signs, sends and unpacks requests the way the sandbox expects. Ordinary
 * operations go through call, which adds the signature and the token that signIn has stored. steer
 * and codeFor use the sandbox's own addresses instead and need neither. Secrets are encrypted with
 * a key that is fetched from the sandbox first.
 */
import { constants, createHash, createPublicKey, publicEncrypt, randomBytes } from 'node:crypto'
import { type OperationName, requestPath } from '../src/api/paths.ts'
import { practiceSettings } from './defaults.ts'
import type { Answer, OperationAddress } from './frame/index.ts'
import type { Mail } from './frame/inbox.ts'

/**
 * The status is that of HTTP, while the code inherited from Answer tells how the operation went.
 */
export interface Reply<Result = unknown> extends Answer {
  status: number
  result: Result
}

/** Speaks with a sandbox as the app does; for tests. */
export class Client {
  token = ''

  constructor(
    readonly url: string,
    private readonly headers: Record<string, string> = {},
  ) {}

  /**
   * The order of nonce, time and key is part of the signature. A test may pass its own nonce, for
   * instance to send one twice.
   */
  signature(nonce = randomBytes(10).toString('hex')): Record<string, string> {
    const time = String(Date.now())
    const sign = createHash('md5').update(nonce + time + practiceSettings.VITE_SIGNING_KEY)
    return { 'X-Timestamp': time, 'X-Nonce': nonce, 'X-Sign': sign.digest('hex').toUpperCase() }
  }

  async call<Result = unknown>(
    name: OperationAddress,
    body: Record<string, unknown> = {},
    headers: Record<string, string> = {},
  ): Promise<Reply<Result>> {
    // Names without an entry in the table are taken as the path itself.
    const path = name in requestPath ? requestPath[name as OperationName] : name
    // Later headers win: those of a single call replace the client's, and both can replace the
    // signature, the token or the language.
    const reply = await fetch(`${this.url}/blockchain/${path}`, {
      method: 'POST',
      headers: {
        ...this.signature(),
        Authorization: this.token,
        lang: 'en-US',
        device: 'DEVICE_MOBILE',
        model: 'Test phone',
        'content-type': 'application/json',
        ...this.headers,
        ...headers,
      },
      body: JSON.stringify(body),
    })
    const text = await reply.text()
    // An empty body cannot be parsed, so it becomes code 0 and the HTTP status tells the rest.
    return { status: reply.status, ...(text ? JSON.parse(text) : { code: 0, msg: '' }) }
  }

  /** A password or PIN as it leaves the app. */
  async encrypt(secret: string): Promise<string> {
    const { result } = await this.call<string>('getPublicKey')
    const key = createPublicKey({ key: Buffer.from(result, 'base64'), format: 'der', type: 'spki' })
    // The padding is random, so the same secret gives a different string each time. Keep the
    // result to repeat a request exactly.
    return publicEncrypt({ key, padding: constants.RSA_PKCS1_PADDING }, Buffer.from(secret)).toString('base64')
  }

  async signIn({ email, password }: { email: string; password: string }): Promise<this> {
    const secret = await this.encrypt(password)
    const reply = await this.call<string>('login', { loginType: 'email', verifyType: 0, email, password: secret })
    if (reply.code !== 200) throw new Error(`sign-in refused: ${reply.code} ${reply.msg}`)
    this.token = reply.result
    // Returns the client itself, so creating it and signing in fit in one expression.
    return this
  }

  /** Proves with a mailed code who it is; gives the code. */
  async passCheck(email: string): Promise<string> {
    await this.call('sendEmailCode', { email, verificationCodeTypeEnum: 'MFA' })
    const code = await this.codeFor(email)
    const reply = await this.call('emailCodeCompare', { email, code })
    if (reply.code !== 200) throw new Error(`check refused: ${reply.code} ${reply.msg}`)
    return code
  }

  /** Operates one of the sandbox's switches. */
  async steer<Result = unknown>(name: string, order: Record<string, unknown> = {}): Promise<Result> {
    const reply = await fetch(`${this.url}/sandbox/${name}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(order),
    })
    const { result, error } = (await reply.json()) as { result: Result; error?: string }
    // Switches report failure in the body, which is turned into an exception so that a test stops
    // at the wrong order.
    if (error) throw new Error(error)
    return result
  }

  /** The newest one-time code that was mailed to an address. */
  async codeFor(email: string): Promise<string> {
    const reply = await fetch(`${this.url}/sandbox/mails?to=${encodeURIComponent(email)}`)
    const mails = (await reply.json()) as Mail[]
    // Takes the first mail with a code, which is the newest as long as the list starts with the
    // latest. Without one the result is an empty string, not an error.
    return mails.find(({ code }) => code)?.code ?? ''
  }
}
