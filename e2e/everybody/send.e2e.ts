/*
 * Hands lookAt the name 'send' alone, without queries or extra visits.
 */
import { lookAt } from './pages.ts'

lookAt('send')
