import { lookAt } from './pages.ts'

lookAt('bank')
