/** Security checks for features that move money or change something that protects it. */
export { openSecurityVerify, type SecurityVerifyParams, type VerifyType } from './verify/params'
export { verifyWithdrawal } from './verify/submit-withdrawal'

export type { PinConfirmResult } from './pin/check-pin'
/** In the designs these two are `PayPopupNew` and `popupBottom`. */
export { default as PinPopup } from './pin/PinPopup.vue'
export { default as PinMissingSheet } from './pin/PinMissingSheet.vue'

/** For features with an e-mail check of their own in the older manner. */
export { default as EmailMethodPage } from './verify/EmailMethodPage.vue'
export { default as EmailCheckPage } from './verify/older/EmailCheckPage.vue'
export type { EmailCheckWords } from './verify/older/words'
export { submitAddress } from './verify/submit-address'
export { useWithdrawal } from './verify/use-withdrawal'

/** The security tab of the personal settings. */
export { default as SecuritySetting } from './centre/SecuritySetting.vue'
