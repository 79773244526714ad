/** Binds an invite code of the kind "1" (stocks) or "2" (contracts). */
export { default as BindInvitePopup } from './invite/BindInvitePopup.vue'
export { useInviteBindings } from './invite/bindings'
