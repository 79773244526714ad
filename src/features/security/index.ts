/** Security checks for features that move money or change something that protects it. */
export { askForCheck } from './verify/checks'
export { useCheckFirst } from './verify/check-first'

export { usePinStep } from './pin/pin-step'
export { default as PinStep } from './pin/PinStep.vue'

/** A page that takes a proof, and the one by e-mail, for older addresses of it in other features. */
export { default as CheckPage } from './verify/CheckPage.vue'
export { default as EmailVerifyPage } from './verify/EmailVerifyPage.vue'

/** The security tab of the personal settings. */
export { default as SecuritySetting } from './centre/SecuritySetting.vue'
