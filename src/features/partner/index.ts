/** An invitation as a picture, to save or share. */
export { default as InvitePoster } from './InvitePoster.vue'
