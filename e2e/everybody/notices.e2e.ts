/*
 * Runs the shared page checks on the notices pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('notices')
