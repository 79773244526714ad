/*
 * Runs the shared page checks on the contracts pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('contracts')
