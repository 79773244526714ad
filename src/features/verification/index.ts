/** How far a user's identity is verified, as a state and as a tag. */
export { VerificationState, verificationState } from './status/verification-state'
export { default as UserTag } from './status/UserTag.vue'

/** The advanced verification, done at an outside provider. */
export { navigateToThirdPartyAuth, type VerificationLevel } from './advanced/launch'
export { default as AuthSelectPopup } from './advanced/AuthSelectPopup.vue'

/** Doors before features that only verified people may use. */
export { default as CheckPrimaryAuth } from './gates/CheckPrimaryAuth.vue'
export { default as RealNamePop } from './gates/RealNamePop.vue'
