/*
 * Runs the shared page checks on the help pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('help')
