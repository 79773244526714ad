import { router } from '@/router/router'

/** What the user is asked to prove themselves for. It decides which ways are offered, and what follows. */
export type VerifyType =
  | 'verify'
  | 'verifySet'
  | 'face'
  | 'createGoogle'
  | 'updateGoogle'
  | 'deleteGoogle'
  | 'password'
  | 'pinCode'
  | 'pinCodeDisable'
  | 'editEmail'

/** With what a page opens the security check. Its pages hand this on unchanged. */
export interface SecurityVerifyParams {
  type: VerifyType
  /**
   * The page that opens after a passed check. "addAddress" saves the entry that was handed over as
   * `withdrawCryptoDTO`, "succeedWithdraw" sends the withdrawal that was handed over as `withdraw`.
   */
  targetPage: string
  /** Where that page goes back to when it has done its work. */
  backPage?: string
  /** The picture of the coin that is withdrawn. */
  icon?: string
}

/** Lets the user pass one check of their choice. Nothing comes back: what follows is in the parameters. */
export function openSecurityVerify(params: SecurityVerifyParams): void {
  router.push({ name: 'securityVerify', params: { ...params } })
}
