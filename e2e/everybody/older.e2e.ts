/*
 * Runs the shared page checks on the older pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('older')
