import { activity } from './activity'
import { contact } from './contact'
import { funding } from './funding'
import { profile } from './profile'
import { registration } from './registration'
import type { Step } from './step'

/** The pages of the company's form, in their order. */
export const steps: Step[] = [profile, registration, contact, funding, activity]
export { emptyForm, isComplete, readForm } from './step'
