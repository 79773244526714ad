export { completeSignIn } from './complete-sign-in'
