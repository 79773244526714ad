/*
 * Runs the shared page checks on the activities pages, as lin.
 */
import { lookAt } from './pages.ts'

lookAt('activities')
