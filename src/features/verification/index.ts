/** How far a user's identity is verified, as a state and as a tag. */
export { VerificationState, verificationState } from './status/verification-state'
export { default as UserTag } from './status/UserTag.vue'

/** The advanced verification, done at an outside provider. */
export { navigateToThirdPartyAuth } from './advanced/launch'
export { useWayBack } from './advanced/way-back'
export type { VerificationLevel } from './advanced/records'
export { default as AuthSelectPopup } from './advanced/AuthSelectPopup.vue'
export { latestApplicant, type Applicant } from './advanced/applicant'

/** Doors before features that only verified people may use. */
export { default as CheckPrimaryAuth } from './gates/CheckPrimaryAuth.vue'
export { default as RealNamePop } from './gates/RealNamePop.vue'
/** What helps after a refusal, by its code. */
export { default as RefusalHelp } from './gates/RefusalHelp.vue'

/** What some regions ask for before trading. TradingGate joins the three popups the way a trading screen needs them. */
export { default as TradingGate } from './trading/TradingGate.vue'
export { default as RiskDisclosurePopup } from './trading/RiskDisclosurePopup.vue'
/** Where the region forbids it altogether. */
export { default as RegionRestrictionPopup } from './trading/RegionRestrictionPopup.vue'
