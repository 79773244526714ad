import type { RefusalFields } from '@/kit/problems'

/** The answers of every way to sign in, and the field that each is about. */
export const signInRefusals: RefusalFields = {
  11000: 'email',
  12000: 'password',
  13000: 'code',
  14000: 'form',
  15000: 'form',
}

/** Who asks for a code has no password in sight. */
export const codeRefusals: RefusalFields = { ...signInRefusals, 12000: 'code' }
