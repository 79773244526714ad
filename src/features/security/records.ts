import type { Milliseconds } from '@/lib/times'

declare module '@/api/operations' {
  interface Operations {
    /** When it was bound or last changed; 0 for never. */
    userMfaGetTimeInfo: { sends: { timeType: 'EMAIL' | 'MFA' | 'AVATAR' | 'USERNAME' }; gives: Milliseconds }
    /**
     * Sets, changes or removes (`delete`) the login password or the payment PIN, encrypted. It takes a check; to remove the
     * PIN, what was checked is sent in the new one's place.
     */
    changePassword: {
      sends: { newPassword: string; passwordType: 'LOGIN' | 'PAY'; changeType: 'update' | 'delete' }
      gives: null
    }
  }
}
