/** An invitation as a picture, to save or share. */
export { default as InvitePoster } from './InvitePoster.vue'
/** The address for business, on its own or in a dialog. */
export { default as BusinessMail } from './BusinessMail.vue'
export { default as ContactDialog } from './ContactDialog.vue'
