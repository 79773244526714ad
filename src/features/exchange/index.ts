/** For the app's start: the way back from the card provider's page. */
export { resumeCheckout } from './card/checkout'
