/*
 * Checks the bank pages, one of them with friend as `user`.
 */
import { friend } from '../harness.ts'
import { lookAt } from './pages.ts'

lookAt('bank', { 'pagesA/project/fiatDAW/bankQx/index': `?user=${friend.email}` })
