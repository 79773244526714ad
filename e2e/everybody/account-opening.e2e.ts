import { lookAt } from './pages.ts'

lookAt('account-opening')
