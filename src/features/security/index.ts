/** Security checks for features that move money or change something that protects it. */
export { askForCheck } from './verify/checks'
export type { Check, CheckType, Proof } from './verify/checks'
export { useCheckFirst } from './verify/check-first'

export type { PinConfirmResult } from './pin/check-pin'
export { openPinSetUp } from './pin/open-pin-set-up'
/** In the designs these two are `PayPopupNew` and `popupBottom`. */
export { default as PinPopup } from './pin/PinPopup.vue'
export { default as PinMissingSheet } from './pin/PinMissingSheet.vue'

/** A page that takes a proof, and the one by e-mail, for older addresses of it in other features. */
export { default as CheckPage } from './verify/CheckPage.vue'
export { default as EmailVerifyPage } from './verify/EmailVerifyPage.vue'

/** For features with an e-mail check of their own in the older manner. */
export { default as EmailMethodPage } from './verify/EmailMethodPage.vue'
export { default as EmailCheckPage } from './verify/older/EmailCheckPage.vue'
export type { EmailCheckWords } from './verify/older/words'

/** The security tab of the personal settings. */
export { default as SecuritySetting } from './centre/SecuritySetting.vue'
