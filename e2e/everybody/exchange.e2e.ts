/*
 * Runs the shared page checks on the exchange pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('exchange')
