/*
 * Runs the shared page checks on the prepaid-card pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('prepaid-card')
