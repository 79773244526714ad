import type { RefusalFields } from '@/kit/problems'

export type SignInField = 'email' | 'code' | 'password'

/** The answers of every way to sign in. What no field on the page is about stands above the button. */
export const signInRefusals: RefusalFields<'email'> = {
  11000: 'email',
  12000: 'form',
  13000: 'form',
  14000: 'form',
  15000: 'form',
}

export const passwordRefusals: RefusalFields<'email' | 'password'> = { ...signInRefusals, 12000: 'password' }

export const codeRefusals: RefusalFields<'email' | 'code'> = { ...signInRefusals, 12000: 'code', 13000: 'code' }
