/*
 * Runs the shared page checks on the profile pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('profile')
