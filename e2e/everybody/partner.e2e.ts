/*
 * Runs the shared page checks on the partner pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('partner')
