/*
 * Hands lookAt the name 'sign-in' alone, without queries or extra visits.
 */
import { lookAt } from './pages.ts'

lookAt('sign-in')
