/** Security checks for features that move money or change something that protects it. */
export { askForCheck } from './verify/checks'
export type { Check, CheckType, Proof } from './verify/checks'
export { useCheckFirst } from './verify/check-first'

export { usePinStep } from './pin/pin-step'
export { default as PinStep } from './pin/PinStep.vue'

/** A page that takes a proof, and the one by e-mail, for older addresses of it in other features. */
export { default as CheckPage } from './verify/CheckPage.vue'
export { default as EmailVerifyPage } from './verify/EmailVerifyPage.vue'

/** For features with an e-mail check of their own in the older manner. */
export { default as EmailMethodPage } from './verify/EmailMethodPage.vue'
export { default as EmailCheckPage } from './verify/older/EmailCheckPage.vue'
export type { EmailCheckWords } from './verify/older/words'

/** The security tab of the personal settings. */
export { default as SecuritySetting } from './centre/SecuritySetting.vue'
